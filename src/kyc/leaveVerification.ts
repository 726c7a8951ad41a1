import { useNavigation, useNavigationState, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { useBackHandler } from "../design/screen/useBackHandler";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { kycRouteNames } from "../frame/kycSteps";
import { resetToRouteAbove } from "../frame/navigation/homeNavigation";
import { navigationRef } from "../frame/navigation/navigationRef";
import { failedKycCountSelector, useAuthUserConfig } from "../session/account/userConfig";
import { actions } from "../session/user/actions";

/**
 * Replaces what Android's back button does while the calling screen is focused. Disables the iPhone's swipe, which
 * can't be replaced.
 */
export function useCustomBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  const isCustom = goBack !== undefined;
  useEffect(() => navigation.setOptions({ gestureEnabled: isCustom ? false : undefined }), [navigation, isCustom]);

  useBackHandler(goBack);
}

/** True until a check of the user's identity has failed. Also true while the number of failed checks is loading. */
export const useIsFirstAttempt = () => !useAuthUserConfig({ select: failedKycCountSelector }).data;

const { SSN, DOB } = kycRouteNames;

/** Going back from the first step signs the user out, unless they came from the screen that offers a bank. */
export function useKycClose() {
  const { key } = useRoute();
  const doesCloseSignOut = useNavigationState(({ routes }) => {
    const firstStep = routes.findIndex(({ name }) => name === SSN || name === DOB);
    const isFirstStep = routes[firstStep]?.key === key;
    return isFirstStep && routes[firstStep - 1]?.name !== "KycSelector";
  });
  const navigation = useNavigation();
  const isFirstAttempt = useIsFirstAttempt();
  const onClose = () => {
    KivoAnalytics.trackEvent(isFirstAttempt ? AnalyticsEvent.FIRST_ATTEMPT_ABORT : AnalyticsEvent.SECOND_ATTEMPT_ABORT);
    void actions.forceLogout();
    if (navigation.canGoBack()) navigation.goBack();
  };
  return { onClose: doesCloseSignOut ? onClose : undefined };
}

/** Signs the user out, and opens the sign-in above the launch screen. */
export function signOutOfVerification() {
  void actions.forceLogout();
  resetToRouteAbove(navigationRef, { name: "Launch" }, "Login");
}
