import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { NavigatorScreenParams } from "@react-navigation/native";
import { AccountStack, type AccountStackRoutes } from "../../account/AccountStack";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { LobbyStack, type LobbyStackRoutes } from "../../picks/lobby/LobbyStack";
import { type PromoHubRoutes, PromoHubStack } from "../../promotions/PromoHubStack";

export type SharedTabs = {
  PromohubStack: NavigatorScreenParams<PromoHubRoutes> | undefined;
  InviteFriendPromo: undefined;
  AccountStack: NavigatorScreenParams<AccountStackRoutes> | undefined;
};

export type PickemTabs = {
  Lobby: NavigatorScreenParams<LobbyStackRoutes> | undefined;
  Entries: undefined;
} & SharedTabs;

const Tabs = createBottomTabNavigator<PickemTabs>();

/** The home of the Picks product. */
export default function PickemTabsNavigator() {
  return (
    <Tabs.Navigator screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="Lobby" component={LobbyStack} />
      <Tabs.Screen name="Entries" component={PlannedScreen} />
      <Tabs.Screen name="PromohubStack" component={PromoHubStack} />
      <Tabs.Screen name="InviteFriendPromo" component={PlannedScreen} />
      <Tabs.Screen name="AccountStack" component={AccountStack} />
    </Tabs.Navigator>
  );
}
