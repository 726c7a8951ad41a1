import { backButton } from "../../device/backButton/backButton";
import { appLinks } from "../../foundation/appLinks";
import { fillIn } from "../../foundation/fillIn";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { user } from "../../session/user/user";
import { followAppLink } from "./followLinks";
import { keepGuestsOut } from "./routeWatch";

function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** Lets the back button, the app's own links and sign-outs steer the container. */
export function connectContainer() {
  fillIn(appLinks, { follow: followAppLink });
  backButton.setGoBack(goBack);
  return user.subscribe(() => {
    // Whoever signs out may still have to close the screen that asked for it.
    if (user.guest && !user.loading) setTimeout(keepGuestsOut);
  });
}
