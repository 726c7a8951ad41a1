import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { sportsbookTabs } from "../../sportsbook/sportsbookRoutes";

import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { SbkTabBar } from "./SbkTabBar";

const tabs = describeTabs(sportsbookTabs, {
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
