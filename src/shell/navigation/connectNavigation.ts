import { backButton } from "../../device/backButton/backButton";
import { appLinks } from "../../foundation/appLinks";
import { userExclusion } from "../../foundation/exclusion";
import { runningPayments } from "../../foundation/money/activity";
import { providePort } from "../../foundation/ports";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { screensDelayingExclusionNotice } from "../../frame/preventLeaving";
import { signInAndOutSteps } from "../../session/user/signInAndOutSteps";
import { user } from "../../session/user/user";
import { followAppLink } from "./followLinks";
import { prefetchNextScreens } from "./nextScreens";
import { keepOpenPage, redirectExcludedUsers, redirectGuests } from "./routeGuards";

function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** Connects the app's own links, sign-outs, exclusions and prefetching to the app's navigation. */
export function connectNavigation() {
  providePort(appLinks, { follow: followAppLink });
  providePort(signInAndOutSteps, { keepOpenPage });
  backButton.setGoBackOfSimulatedPhone(goBack);
  prefetchNextScreens();
  const stops = [
    navigationRef.addListener("state", prefetchNextScreens),
    user.subscribe(() => {
      // The sign-out may still have to close the screen that started it.
      if (user.guest && !user.loading) setTimeout(redirectGuests);
    }),
    userExclusion.subscribe(() => void redirectExcludedUsers()),
    // Payments and their outcomes delay the redirect, so it may be due when one of them has ended.
    screensDelayingExclusionNotice.subscribe(() => void redirectExcludedUsers()),
    runningPayments.subscribe(() => void redirectExcludedUsers()),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
