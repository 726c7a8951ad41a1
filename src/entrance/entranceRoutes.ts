import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import { defineRoutes } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Launch: undefined;
      Logout: undefined;
      Login: { initialEmail?: string } | undefined;
      GuardBiometricsScreen: undefined;
      Register: undefined;
    }
  }
}

export const entranceRoutes = defineRoutes({
  Launch: { screen: PlannedScreen, options: transitions.still, link: "auth" },
  Logout: { screen: PlannedScreen },
  Login: { screen: PlannedScreen, options: transitions.slideUp, link: "login" },
  GuardBiometricsScreen: { screen: PlannedScreen, options: transitions.slideUp },
  Register: { screen: PlannedScreen, options: transitions.slideUp },
});
