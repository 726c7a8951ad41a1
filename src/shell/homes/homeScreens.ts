import { loadScreen, type RouteScreen } from "../../frame/navigation/routes";
import { picksStackRoutes } from "../../picks/picksRoutes";
import { sportsbookStackRoutes } from "../../sportsbook/sportsbookRoutes";

/** A home comes with the screen that it opens on. If that one can't be fetched now, it is once the home shows. */
const loadHome = (load: () => Promise<{ default: object }>, first: RouteScreen) =>
  loadScreen(async () => {
    const [home] = await Promise.all([load(), first.fetch?.().catch(() => {})]);
    return home;
  });

export const PickemHome = loadHome(() => import("./PickemTabsNavigator"), picksStackRoutes.LobbyScreen.screen);
export const SbkHome = loadHome(() => import("./SbkTabsNavigator"), sportsbookStackRoutes.BettingLobbyScreen.screen);
