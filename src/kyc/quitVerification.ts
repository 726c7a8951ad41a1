import { startAbove } from "../frame/navigation/homeNavigation";
import { navigationRef } from "../frame/navigation/navigationRef";
import { actions } from "../session/user/actions";

/** Signs the user out and asks for the next sign-in. */
export function quitVerification() {
  void actions.logout();
  startAbove(navigationRef, { name: "Launch" }, "Login");
}
