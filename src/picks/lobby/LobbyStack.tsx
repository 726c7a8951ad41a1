import type { NavigatorScreenParams } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { Suspense } from "react";
import { loadLater } from "../../foundation/loadLater";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import type { Routes } from "../../frame/navigation/routes";
import { stackProps, stackScreenOptions } from "../../frame/navigation/stackOptions";
import { LobbyScreen } from "./LobbyScreen";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      LobbyScreen: undefined;
      PickemSportScreen: ({ league: string } & Partial<NavigatorScreenParams<LeagueTabsRoutes>>) | undefined;
      FeaturedLineupsScreen: undefined;
    }
  }
}

type LeagueTabsRoutes = Pick<Routes, "PickemSport-GAMES" | "PickemSport-PLAYERS" | "PickemSport-PROJECTIONS">;
export type LobbyStackRoutes = Pick<Routes, "LobbyScreen" | "PickemSportScreen" | "FeaturedLineupsScreen">;

const LeagueTabs = loadLater(() => import("./LeagueTabs"));
const Stack = createStackNavigator<LobbyStackRoutes>();

/** The first tab of the Picks home: the lobby, and what opens inside it. */
export const LobbyStack = () => (
  <Stack.Navigator
    {...stackProps}
    initialRouteName="LobbyScreen"
    screenOptions={stackScreenOptions}
    screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
  >
    <Stack.Screen name="LobbyScreen" component={LobbyScreen} />
    <Stack.Screen name="PickemSportScreen" component={LeagueTabs} />
    <Stack.Screen name="FeaturedLineupsScreen" component={PlannedScreen} />
  </Stack.Navigator>
);
