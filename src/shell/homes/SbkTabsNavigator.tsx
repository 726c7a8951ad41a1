import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { TabBar } from "../tabs/TabBar";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { sbkTabs } from "./tabRoutes";

const tabs = describeTabs(sbkTabs, {
  SBKLobby: { icon: HomeTabIcon, title: "Home" },
  Bets: { icon: EntriesTabIcon, title: "Bets" },
});

/** The home of the sportsbook. Web pages that its screens open float inside it. */
export default function SbkTabsNavigator() {
  return (
    <FloatingModalProvider>
      <HomeTabs tabs={tabs} tabBar={(props) => <TabBar {...props} />} />
    </FloatingModalProvider>
  );
}
