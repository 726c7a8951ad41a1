import { picksTabs } from "../../picks/picksRoutes";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { ImportedEntry } from "./ImportedEntry";
import { PickemTabBar } from "./PickemTabBar";

const tabs = describeTabs(picksTabs, {
  Lobby: { icon: HomeTabIcon, title: "Home" },
  Entries: { icon: EntriesTabIcon, title: "Entries" },
});

/** The home of the Picks product. */
export default function PickemTabsNavigator() {
  return (
    <>
      <ImportedEntry />
      <HomeTabs tabs={tabs} tabBar={(props) => <PickemTabBar {...props} />} />
    </>
  );
}
