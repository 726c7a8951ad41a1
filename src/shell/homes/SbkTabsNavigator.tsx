import type { NavigatorScreenParams } from "@react-navigation/native";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { LobbyStack, type LobbyStackRoutes } from "../../sportsbook/markets/LobbyStack";
import { TabBar } from "../tabs/TabBar";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import type { Tab } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import type { SharedTabs } from "./PickemTabsNavigator";

export type SbkTabs = {
  SBKLobby: NavigatorScreenParams<LobbyStackRoutes> | undefined;
  Bets: undefined;
} & SharedTabs;

const tabs: Tab[] = [
  { name: "SBKLobby", component: LobbyStack, icon: HomeTabIcon, title: "Home" },
  { name: "Bets", component: PlannedScreen, icon: EntriesTabIcon, title: "Bets" },
];

/** The home of the sportsbook. Web pages that its screens open float inside it. */
export default function SbkTabsNavigator() {
  return (
    <FloatingModalProvider>
      <HomeTabs tabs={tabs} tabBar={(props) => <TabBar {...props} />} />
    </FloatingModalProvider>
  );
}
