import { useEffect } from "react";
import { TabbedLists } from "../../design/tabs/TabbedLists";
import { useTranslation } from "../../foundation/texts/texts";
import { prefetchScreens } from "../../frame/navigation/prefetchScreens";
import { entryScreen } from "../entryScreen/lazyEntryScreen";
import { EntriesList, sections } from "./EntriesList";

const tabs = Object.fromEntries(
  Object.entries(sections).map(([name, section]) => [
    name,
    { title: section.label, params: { currentSection: section } },
  ]),
);

export default function EntriesTopTabBarScreen() {
  const { t } = useTranslation("pickem_entries");
  useEffect(() => {
    prefetchScreens([entryScreen]);
  }, []);
  return <TabbedLists title={t("my_entries")} tabs={tabs} List={EntriesList} />;
}
