import { loadScreen, route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";
import { LogoutScreen } from "./LogoutScreen";
import { LaunchScreen } from "./launch/LaunchScreen";
import { LoginScreen, RegisterScreen } from "./signIn/screens";

export const entranceRoutes = {
  Launch: route({ access: "anyone", screen: LaunchScreen, options: transitions.withoutAnimation, link: "auth" }),
  // The default `access`, "users", applies to the routes that have none here.
  /** Signs out when it mounts, so it must not wait for code to load. */
  Logout: route({ screen: LogoutScreen }),
  /** In browsers, the identity server redirects here with all params except the e-mail. */
  Login: route<
    | {
        initialEmail?: string;
        code?: string;
        session_state?: string;
        state?: string;
        error?: string;
        registering?: boolean;
      }
    | undefined
  >({
    access: "anyone",
    screen: LoginScreen,
    options: transitions.slideUp,
    link: {
      path: "login",
      params: {
        initialEmail: "text",
        code: "text",
        session_state: "text",
        state: "text",
        error: "text",
        registering: "yes or no",
      },
    },
  }),
  GuardBiometricsScreen: route({
    screen: loadScreen(() => import("./GuardBiometricsScreen")),
    options: transitions.slideUp,
  }),
  Register: route({ access: "anyone", screen: RegisterScreen, options: transitions.slideUp }),
};
