import { loadScreen, type RouteScreen } from "../../frame/navigation/routes";
import { picksStackRoutes } from "../../picks/picksRoutes";
import { sportsbookStackRoutes } from "../../sportsbook/sportsbookRoutes";

/** Loads a home together with its first screen. If that screen fails to load, it loads when the home renders. */
const loadHome = (load: () => Promise<{ default: object }>, first: RouteScreen) =>
  loadScreen(async () => {
    const [home] = await Promise.all([load(), first.fetch?.().catch(() => {})]);
    return home;
  });

export const PickemHome = loadHome(() => import("./PickemTabsNavigator"), picksStackRoutes.LobbyScreen.screen);
export const SbkHome = loadHome(() => import("./SbkTabsNavigator"), sportsbookStackRoutes.BettingLobbyScreen.screen);
