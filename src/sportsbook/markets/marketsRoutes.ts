import { planned } from "../../frame/navigation/planned";
import { loadScreen, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";

/** The sportsbook's lobby, in which all browsing happens. */
export const marketsStackRoutes = {
  BettingLobbyScreen: route({
    access: "users",
    screen: loadScreen(() => import("./BettingLobbyScreen")),
    link: "sbk/home",
  }),
  BettingSearchScreen: route({ access: "users", screen: planned("Search in the sportsbook") }),
  EventDetails: route<{ eventId: string; leagueId?: string; isSgpEnabled: boolean }>({
    access: "users",
    screen: loadScreen(() => import("../eventPage/EventDetailsScreen")),
  }),
  /** `name` is the league's label. */
  LeagueHub: route<{ leagueId: string; name: string }>({ access: "users", screen: planned("A league's events") }),
  LiveHub: route({ access: "users", screen: planned("What is live now") }),
  FeaturedHub: route({
    access: "users",
    screen: loadScreen(() => import("../featuredBets/FeaturedHubScreen")),
  }),
};

export const marketsTabs = { SBKLobby: stack(marketsStackRoutes) };
