import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { createStackNavigator } from "@react-navigation/stack";
import { AccountStack } from "../../account/AccountStack";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { stackProps, stackScreenOptions } from "../../frame/navigation/stackOptions";
import { PromoHubStack } from "../../promotions/PromoHubStack";
import type { SharedTabs } from "./PickemTabsNavigator";

export type SbkTabs = { SBKLobby: undefined; Bets: undefined } & SharedTabs;

const Tabs = createBottomTabNavigator<SbkTabs>();
const Lobby = createStackNavigator<{ BettingLobbyScreen: undefined }>();

const SbkLobbyStack = () => (
  <Lobby.Navigator {...stackProps} screenOptions={stackScreenOptions}>
    <Lobby.Screen name="BettingLobbyScreen" component={PlannedScreen} />
  </Lobby.Navigator>
);

/** The home of the sportsbook. */
export default function SbkTabsNavigator() {
  return (
    <Tabs.Navigator screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="SBKLobby" component={SbkLobbyStack} />
      <Tabs.Screen name="Bets" component={PlannedScreen} />
      <Tabs.Screen name="PromohubStack" component={PromoHubStack} />
      <Tabs.Screen name="InviteFriendPromo" component={PlannedScreen} />
      <Tabs.Screen name="AccountStack" component={AccountStack} />
    </Tabs.Navigator>
  );
}
