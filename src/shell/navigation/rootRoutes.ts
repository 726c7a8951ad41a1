import type { NavigatorScreenParams } from "@react-navigation/native";
import { AccountStack, type AccountStackRoutes, accountPaths } from "../../account/AccountStack";
import { credentialRoutes, debitCardRoutes } from "../../account/accountRoutes";
import { developerRoutes } from "../../developer/developerRoutes";
import { isWeb } from "../../device/platform/platform";
import { entranceRoutes } from "../../entrance/entranceRoutes";
import { loadLater } from "../../foundation/loadLater";
import { frameRoutes } from "../../frame/frameRoutes";
import { defineRoutes, type RouteDefinition, type RouteName } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import { kycRoutes } from "../../kyc/kycRoutes";
import { entriesRoutes } from "../../picks/entries/entriesRoutes";
import { lobbyRoutes } from "../../picks/lobby/lobbyRoutes";
import { slipRoutes } from "../../picks/slip/slipRoutes";
import { type PromoHubRoutes, PromoHubStack } from "../../promotions/PromoHubStack";
import { responsibleGamingRoutes } from "../../responsible-gaming/responsibleGamingRoutes";
import { betslipRoutes } from "../../sportsbook/betslip/betslipRoutes";
import { depositRoutes, withdrawalRoutes } from "../../wallet/walletRoutes";
import { PickemHome, SbkHome } from "../homes/homeScreens";
import type { PickemTabs } from "../homes/PickemTabsNavigator";
import type { SbkTabs } from "../homes/SbkTabsNavigator";
import { SplashScreen } from "../splash/SplashScreen";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Splash: undefined;
      PickemHome: NavigatorScreenParams<PickemTabs> | undefined;
      SBKHome: NavigatorScreenParams<SbkTabs> | undefined;
      AccountHome: NavigatorScreenParams<AccountStackRoutes> | undefined;
      Promohub: NavigatorScreenParams<PromoHubRoutes> | undefined;
      MaintenanceScreen: undefined;
    }
  }
}

const homeRoutes = defineRoutes({
  Splash: { screen: SplashScreen, options: transitions.still },
  PickemHome: {
    screen: PickemHome,
    options: transitions.still,
    link: {
      path: "picks",
      screens: {
        Lobby: {
          initialRouteName: "LobbyScreen",
          screens: {
            LobbyScreen: "home",
            PickemSportScreen: {
              path: "league/:league",
              screens: {
                "PickemSport-GAMES": "games",
                "PickemSport-PLAYERS": "players/:pickId?",
                "PickemSport-PROJECTIONS": "projections",
              },
            },
          },
        },
      },
    },
  },
  SBKHome: {
    screen: SbkHome,
    options: transitions.still,
    link: { path: "sbk", screens: { SBKLobby: { screens: { BettingLobbyScreen: "home" } } } },
  },
  AccountHome: {
    screen: AccountStack,
    link: { path: "account", initialRouteName: "Account", screens: accountPaths },
  },
  Promohub: { screen: PromoHubStack, link: { screens: { Promohub: "promos/:promoId?" } } },
  MaintenanceScreen: {
    screen: loadLater(() => import("../maintenance/MaintenanceScreen")),
    options: transitions.locked,
  },
});

const tables = [
  homeRoutes,
  entranceRoutes,
  frameRoutes,
  lobbyRoutes,
  slipRoutes,
  entriesRoutes,
  betslipRoutes,
  depositRoutes,
  withdrawalRoutes,
  credentialRoutes,
  debitCardRoutes,
  responsibleGamingRoutes,
  kycRoutes,
  developerRoutes,
];

/** Every route of the root stack. */
export const rootRoutes = tables
  .flatMap((table) => Object.entries(table) as [RouteName, RouteDefinition<RouteName>][])
  .filter(([, { isOnPhonesOnly }]) => !(isWeb && isOnPhonesOnly));
