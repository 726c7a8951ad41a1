import { loadScreen, route } from "../../frame/navigation/routes";

/** Draws its tabs itself. */
export const leaguePage = loadScreen(() => import("../leaguePage/PickemSportScreen"));

/** The tabs of a league's page. */
export const leagueRoutes = {
  "PickemSport-GAMES": route({
    access: "guests",
    screen: leaguePage,
    link: "picks/league/:league/games",
    reportsOwnViews: true,
  }),
  "PickemSport-PLAYERS": route<{ pickId?: string } | undefined>({
    access: "guests",
    screen: leaguePage,
    link: "picks/league/:league/players/:pickId?",
    reportsOwnViews: true,
  }),
  "PickemSport-PROJECTIONS": route({
    access: "guests",
    screen: leaguePage,
    link: "picks/league/:league/projections",
    reportsOwnViews: true,
  }),
};
