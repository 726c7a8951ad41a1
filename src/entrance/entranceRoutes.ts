import { loadScreen, route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";
import { LaunchScreen } from "./launch/LaunchScreen";
import { LoginScreen, RegisterScreen } from "./signIn/screens";

export const entranceRoutes = {
  Launch: route({ access: "anyone", screen: LaunchScreen, options: transitions.still, link: "auth" }),
  Logout: route({ access: "users", screen: loadScreen(() => import("./LogoutScreen")) }),
  /** In a browser the identity server leads back here with all but the e-mail. */
  Login: route<{ initialEmail?: string; code?: string; session_state?: string; registering?: string } | undefined>({
    access: "anyone",
    screen: LoginScreen,
    options: transitions.slideUp,
    link: "login",
  }),
  GuardBiometricsScreen: route({
    access: "users",
    screen: loadScreen(() => import("./GuardBiometricsScreen")),
    options: transitions.slideUp,
  }),
  Register: route({ access: "anyone", screen: RegisterScreen, options: transitions.slideUp }),
};
