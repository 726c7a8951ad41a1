import type { NavigatorScreenParams } from "@react-navigation/native";
import type { AccountStackRoutes } from "../../account/AccountStack";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { LobbyStack, type LobbyStackRoutes } from "../../picks/lobby/LobbyStack";
import type { PromoHubRoutes } from "../../promotions/PromoHubStack";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import type { Tab } from "../tabs/tabs";
import { HomeTabs } from "./HomeTabs";
import { PickemTabBar } from "./PickemTabBar";

export type SharedTabs = {
  PromohubStack: NavigatorScreenParams<PromoHubRoutes> | undefined;
  InviteFriendPromo: undefined;
  AccountStack: NavigatorScreenParams<AccountStackRoutes> | undefined;
};

export type PickemTabs = {
  Lobby: NavigatorScreenParams<LobbyStackRoutes> | undefined;
  Entries: undefined;
} & SharedTabs;

const tabs: Tab[] = [
  { name: "Lobby", component: LobbyStack, icon: HomeTabIcon, title: "Home" },
  { name: "Entries", component: PlannedScreen, icon: EntriesTabIcon, title: "Entries" },
];

/** The home of the Picks product. */
export default function PickemTabsNavigator() {
  return <HomeTabs tabs={tabs} tabBar={(props) => <PickemTabBar {...props} />} />;
}
