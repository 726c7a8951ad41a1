import { accountRoutes, type accountStackRoutes, credentialRoutes } from "../../account/accountRoutes";
import { developerRoutes } from "../../developer/developerRoutes";
import { isWeb } from "../../device/platform/platform";
import { entranceRoutes } from "../../entrance/entranceRoutes";
import { frameRoutes } from "../../frame/frameRoutes";
import { loadScreen, navigatorRoute, type ParamsOf, type RouteTable, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import { kycRoutes } from "../../kyc/kycRoutes";
import { type leagueRoutes, picksRoutes, type picksStackRoutes, picksTabs } from "../../picks/picksRoutes";
import { promotionsRoutes, type referralStackRoutes } from "../../promotions/promotionsRoutes";
import { responsibleGamingRoutes } from "../../responsible-gaming/responsibleGamingRoutes";
import { sportsbookRoutes, type sportsbookStackRoutes, sportsbookTabs } from "../../sportsbook/sportsbookRoutes";
import { debitCardRoutes, depositRoutes, withdrawalRoutes } from "../../wallet/walletRoutes";
import { PickemHome, SbkHome } from "../homes/homeScreens";
import { commonTabs } from "../homes/tabRoutes";
import { SplashScreen } from "../splash/SplashScreen";

const homeRoutes = {
  Splash: route({ access: "anyone", screen: SplashScreen, options: transitions.withoutAnimation }),
  PickemHome: navigatorRoute(
    { ...picksTabs, ...commonTabs },
    { screen: PickemHome, options: transitions.withoutAnimation, link: "picks" },
  ),
  SBKHome: navigatorRoute(
    { ...sportsbookTabs, ...commonTabs },
    { screen: SbkHome, options: transitions.withoutAnimation, link: "sbk" },
  ),
  MaintenanceScreen: route({
    access: "guests and users",
    screen: loadScreen(() => import("../maintenance/MaintenanceScreen")),
    options: transitions.gestureDisabled,
  }),
};

const tables = [
  homeRoutes,
  entranceRoutes,
  frameRoutes,
  accountRoutes,
  promotionsRoutes,
  picksRoutes,
  sportsbookRoutes,
  depositRoutes,
  withdrawalRoutes,
  credentialRoutes,
  debitCardRoutes,
  responsibleGamingRoutes,
  kycRoutes,
  developerRoutes,
] as const;

type MergedParams<Tables extends readonly unknown[]> = Tables extends readonly [infer First, ...infer Others]
  ? ParamsOf<First> & MergedParams<Others>
  : unknown;

declare global {
  namespace ReactNavigation {
    /** Everything that `navigate` can open by name: the root stack's routes, and those of nested stacks. */
    interface RootParamList
      extends MergedParams<typeof tables>,
        ParamsOf<typeof accountStackRoutes>,
        ParamsOf<typeof referralStackRoutes>,
        ParamsOf<typeof picksStackRoutes>,
        ParamsOf<typeof leagueRoutes>,
        ParamsOf<typeof sportsbookStackRoutes> {}
  }
}

export const rootRoutes = tables
  .flatMap((table: RouteTable) => Object.entries(table))
  .filter(([, { isOnPhonesOnly }]) => !(isWeb && isOnPhonesOnly));
