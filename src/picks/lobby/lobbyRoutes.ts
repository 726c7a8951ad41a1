import type { NavigatorScreenParams } from "@react-navigation/native";
import { loadScreen, navigator, type ParamsOf, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";
import { transitions } from "../../frame/navigation/transitions";
import { searchScreen } from "../search/searchRoute";
import { leaguePage, leagueRoutes } from "./leagueRoutes";

type League = { league: string } & Partial<NavigatorScreenParams<ParamsOf<typeof leagueRoutes>>>;

/** The lobby, and what opens inside it. */
export const lobbyStackRoutes = {
  LobbyScreen: route({ access: "guests", screen: loadScreen(() => import("./LobbyScreen")), link: "picks/home" }),
  PickemSportScreen: navigator<typeof leagueRoutes, League | undefined>(leagueRoutes, {
    screen: leaguePage,
    link: "picks/league/:league",
  }),
  FeaturedLineupsScreen: route<{ title: string }>({
    access: "guests",
    screen: loadScreen(() => import("../lineups/FeaturedLineupsScreen")),
  }),
};

export const lobbyTabs = { Lobby: stack(lobbyStackRoutes) };

export const lobbyRoutes = {
  SearchScreen: route<{ searchBarPosition?: number } | undefined>({
    access: "users",
    screen: searchScreen,
    options: transitions.searchOverlay,
  }),
};
