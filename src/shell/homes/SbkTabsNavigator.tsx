import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";

import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { SbkTabBar } from "./SbkTabBar";
import { sbkTabs } from "./tabRoutes";

const tabs = describeTabs(sbkTabs, {
  SBKLobby: { icon: HomeTabIcon, title: "Home" },
  Bets: { icon: EntriesTabIcon, title: "Bets" },
});

/** The home of the sportsbook. Web pages that its screens open float inside it. */
export default function SbkTabsNavigator() {
  return (
    <FloatingModalProvider>
      <HomeTabs tabs={tabs} tabBar={(props) => <SbkTabBar {...props} />} />
    </FloatingModalProvider>
  );
}
