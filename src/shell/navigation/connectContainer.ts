import { backButton } from "../../device/backButton/backButton";
import { appLinks } from "../../foundation/appLinks";
import { exclusion } from "../../foundation/exclusion";
import { fillIn } from "../../foundation/fillIn";
import { awaitedPayments } from "../../foundation/money/activity";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { screensAtWork } from "../../frame/preventLeaving";
import { user } from "../../session/user/user";
import { followAppLink } from "./followLinks";
import { keepExcludedOut, keepGuestsOut } from "./routeWatch";

function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** Lets the back button, the app's own links, sign-outs and exclusions steer the container. */
export function connectContainer() {
  fillIn(appLinks, { follow: followAppLink });
  backButton.setGoBack(goBack);
  const stops = [
    user.subscribe(() => {
      // Whoever signs out may still have to close the screen that asked for it.
      if (user.guest && !user.loading) setTimeout(keepGuestsOut);
    }),
    exclusion.subscribe(() => void keepExcludedOut()),
    screensAtWork.subscribe(() => void keepExcludedOut()),
    awaitedPayments.subscribe(() => void keepExcludedOut()),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
