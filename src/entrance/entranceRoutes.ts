import { planned } from "../frame/navigation/PlannedScreen";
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
  Launch: { screen: planned("Launch"), options: transitions.still, link: "auth" },
  Logout: { screen: planned("Logout") },
  Login: { screen: planned("Login"), options: transitions.slideUp, link: "login" },
  GuardBiometricsScreen: { screen: planned("GuardBiometricsScreen"), options: transitions.slideUp },
  Register: { screen: planned("Register"), options: transitions.slideUp },
});
