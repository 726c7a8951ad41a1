import { loadScreen, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";
import { eventRoute } from "../eventPage/eventRoute";

/** The sportsbook's lobby, in which all browsing happens. */
export const marketsStackRoutes = {
  BettingLobbyScreen: route({
    access: "users",
    screen: loadScreen(() => import("../lobby/BettingLobbyScreen")),
    link: "sbk/home",
  }),
  BettingSearchScreen: route({
    access: "users",
    screen: loadScreen(() => import("../search/BettingSearchScreen")),
  }),
  EventDetails: eventRoute,
  /** `name` is the league's label. */
  LeagueHub: route<{ leagueId: string; name: string }>({
    access: "users",
    screen: loadScreen(() => import("../leagueHub/LeagueHubScreen")),
  }),
  LiveHub: route({ access: "users", screen: loadScreen(() => import("../leagueHub/LiveHubScreen")) }),
  FeaturedHub: route({
    access: "users",
    screen: loadScreen(() => import("../featuredBets/FeaturedHubScreen")),
  }),
};

export const marketsTabs = { SBKLobby: stack(marketsStackRoutes) };
