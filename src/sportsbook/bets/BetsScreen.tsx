import { useEffect } from "react";
import { LoadingScreen } from "../../design/screen/Screen";
import { TabbedLists } from "../../design/tabs/TabbedLists";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { useTranslation } from "../../foundation/texts/texts";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { betRoute } from "../betDetails/betRoute";
import { betShareRoute } from "../betSharing/betShareRoute";
import { useInfiniteBetsQuery } from "../betslip/placedBets";
import { BetList, sections } from "./BetList";

const capitals = { textTransform: "capitalize" } as const;

export default function BetsScreen() {
  const { t } = useTranslation("bets");
  const { isLoading, errorUpdateCount } = useInfiniteBetsQuery({ tab: "Open" });
  useEffect(() => {
    fetchAhead([betRoute.screen, betShareRoute.screen]);
  }, []);
  // After an error the tabs stay, and show it during the retries.
  if (isLoading && !errorUpdateCount) return <LoadingScreen />;
  const tabs = Object.fromEntries(
    Object.entries(sections).map(([name, params]) => [name, { title: toTitleCase(t(params.tabType)), params }]),
  );
  return <TabbedLists title={t("my_bets_title")} titleOverrideStyle={capitals} tabs={tabs} List={BetList} />;
}
