import { loadScreen, route } from "../frame/navigation/routes";
import { stack } from "../frame/navigation/stack";
import { betRoute } from "./betDetails/betRoute";
import { betShareRoute } from "./betSharing/betShareRoute";
import { eventRoute } from "./eventPage/eventRoute";
import { betSlipRoute } from "./slipScreen/betSlipRoute";

export const sportsbookRoutes = { BetSlipModal: betSlipRoute, SbkBetScreen: betRoute, BetShareScreen: betShareRoute };

/** The lobby's stack, with all screens for browsing. */
export const sportsbookStackRoutes = {
  BettingLobbyScreen: route({ screen: loadScreen(() => import("./lobby/BettingLobbyScreen")), link: "sbk/home" }),
  BettingSearchScreen: route({ screen: loadScreen(() => import("./search/BettingSearchScreen")) }),
  EventDetails: eventRoute,
  /** `name` is the league's label, if known. */
  LeagueHub: route<{ leagueId: string; name?: string }>({
    screen: loadScreen(() => import("./leagueHub/LeagueHubScreen")),
    link: { path: "sbk/league/:leagueId", isWebOnly: true },
  }),
  LiveHub: route({
    screen: loadScreen(() => import("./leagueHub/LiveHubScreen")),
    link: { path: "sbk/live", isWebOnly: true },
  }),
  FeaturedHub: route({
    screen: loadScreen(() => import("./featuredBets/FeaturedHubScreen")),
    link: { path: "sbk/featured-bets", isWebOnly: true },
  }),
};

const betsStackRoutes = {
  BetsScreen: route({
    screen: loadScreen(() => import("./bets/BetsScreen")),
    link: { path: "sbk/bets", isWebOnly: true },
  }),
};

/** In display order. The settings of a US state refer to them by these names. */
export const sportsbookTabs = { SBKLobby: stack(sportsbookStackRoutes), Bets: stack(betsStackRoutes) };
