import { useNavigation, useNavigationState, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { useBackHandler } from "../design/screen/useBackHandler";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { kycRouteNames } from "../frame/kycSteps";
import { startAbove } from "../frame/navigation/homeNavigation";
import { navigationRef } from "../frame/navigation/navigationRef";
import { failedKycCountSelector, useAuthUserConfig } from "../session/account/userConfig";
import { actions, useUser } from "../session/user/actions";

/** Takes Android's back button while the calling screen is in front. An iPhone's swipe would pass it by, so there is none. */
export function useOwnWayBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  const hasOwnWay = goBack !== undefined;
  useEffect(() => navigation.setOptions({ gestureEnabled: hasOwnWay ? false : undefined }), [navigation, hasOwnWay]);

  useBackHandler(goBack);
}

/** Whether no check of the user's identity has failed yet. So it seems until the service has answered. */
export const useIsFirstAttempt = () => !useAuthUserConfig({ select: failedKycCountSelector }).data;

const { SSN, DOB } = kycRouteNames;

/** Whoever goes back from the first step of an attempt gives up, and is signed out, unless the choice of a bank lies below. */
export function useKycClose() {
  const { key } = useRoute();
  const givesUp = useNavigationState(({ routes }) => {
    const first = routes.findIndex(({ name }) => name === SSN || name === DOB);
    return routes[first]?.key === key && routes[first - 1]?.name !== "KycSelector";
  });
  const navigation = useNavigation();
  const { logout } = useUser();
  const isFirstAttempt = useIsFirstAttempt();
  const onClose = () => {
    KivoAnalytics.trackEvent(isFirstAttempt ? AnalyticsEvent.FIRST_ATTEMPT_ABORT : AnalyticsEvent.SECOND_ATTEMPT_ABORT);
    void logout();
    if (navigation.canGoBack()) navigation.goBack();
  };
  return { onClose: givesUp ? onClose : undefined };
}

/** Signs the user out and asks for the next sign-in. */
export function quitVerification() {
  void actions.logout();
  startAbove(navigationRef, { name: "Launch" }, "Login");
}
