import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { ImportedEntry } from "./ImportedEntry";
import { PickemTabBar } from "./PickemTabBar";
import { pickemTabs } from "./tabRoutes";

const tabs = describeTabs(pickemTabs, {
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
