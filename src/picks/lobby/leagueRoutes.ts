import { planned } from "../../frame/navigation/planned";
import { route } from "../../frame/navigation/routes";

/** The tabs of a league's page. */
export const leagueRoutes = {
  "PickemSport-GAMES": route({
    access: "guests",
    screen: planned("A league's games"),
    link: "picks/league/:league/games",
    reportsOwnViews: true,
  }),
  "PickemSport-PLAYERS": route<{ pickId?: string } | undefined>({
    access: "guests",
    screen: planned("A league's players"),
    link: "picks/league/:league/players/:pickId?",
    reportsOwnViews: true,
  }),
  "PickemSport-PROJECTIONS": route({
    access: "guests",
    screen: planned("A league's projections"),
    link: "picks/league/:league/projections",
    reportsOwnViews: true,
  }),
};
