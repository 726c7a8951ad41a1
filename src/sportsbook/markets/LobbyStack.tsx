import { createStackNavigator } from "@react-navigation/stack";
import { Suspense } from "react";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import type { Routes } from "../../frame/navigation/routes";
import { stackProps, stackScreenOptions } from "../../frame/navigation/stackOptions";
import { BettingLobbyScreen } from "./BettingLobbyScreen";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      BettingLobbyScreen: undefined;
      BettingSearchScreen: undefined;
      EventDetails: { eventId: string; leagueId?: string; isSgpEnabled: boolean };
      /** `name` is the league's label. */
      LeagueHub: { leagueId: string; name: string };
      LiveHub: undefined;
      FeaturedHub: undefined;
    }
  }
}

export type LobbyStackRoutes = Pick<
  Routes,
  "BettingLobbyScreen" | "BettingSearchScreen" | "EventDetails" | "LeagueHub" | "LiveHub" | "FeaturedHub"
>;

const Stack = createStackNavigator<LobbyStackRoutes>();

/** The first tab of the sportsbook's home, in which all browsing happens. */
export const LobbyStack = () => (
  <Stack.Navigator
    {...stackProps}
    initialRouteName="BettingLobbyScreen"
    screenOptions={stackScreenOptions}
    screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
  >
    <Stack.Screen name="BettingLobbyScreen" component={BettingLobbyScreen} />
    <Stack.Screen name="BettingSearchScreen" component={PlannedScreen} />
    <Stack.Screen name="EventDetails" component={PlannedScreen} />
    <Stack.Screen name="LeagueHub" component={PlannedScreen} />
    <Stack.Screen name="LiveHub" component={PlannedScreen} />
    <Stack.Screen name="FeaturedHub" component={PlannedScreen} />
  </Stack.Navigator>
);
