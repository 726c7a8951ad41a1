import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { t } from "../foundation/texts/texts";
import type { ErrorModalParams } from "../frame/frameRoutes";
import { IdpvSource } from "../frame/kycSteps";
import { getHomeRoute, navigateHome, resetToRouteAbove } from "../frame/navigation/homeNavigation";
import { goBack, navigate, navigationRef } from "../frame/navigation/navigationRef";
import { popToScreen } from "../frame/navigation/replaceScreen";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { actions } from "../session/user/actions";
import { ContactSupport } from "../wallet/failures/ContactSupport";

function signOut() {
  KivoAnalytics.trackEvent(AnalyticsEvent.IDPV_FAILED_DISMISS);
  void actions.forceLogout();
  goBack();
}

/** Opens the account above the product's home. */
const openAccount = () =>
  resetToRouteAbove(navigationRef, getHomeRoute(useJurisdictionStore.getState().product), "AccountHome");

const errorModals: Record<IdpvSource, (wasRejected: boolean) => ErrorModalParams> = {
  kyc: (wasRejected) => ({
    title: t("kyc:attempt_incomplete_title"),
    subtitle: t(wasRejected ? "kyc:verification_failed_copy_idpv" : "kyc:attempt_incomplete_subtitle"),
    handlePress: signOut,
    closeIconHandlePress: signOut,
    footer: <ContactSupport />,
  }),
  account_setting: () => ({
    title: t("kyc:verification_account_settings_fail_title"),
    subtitle: t("kyc:verification_account_settings_fail_description"),
    closeIconMode: "none",
    showNavbarTitle: false,
    handlePress: () => navigateHome(navigationRef, "account"),
  }),
  manage_card: () => ({
    title: t("manage_cards:not_able_to_complete_profile"),
    subtitle: t("manage_cards:enhanced_profile_setup_failed"),
    handlePress: openAccount,
    // In the web client, the list isn't open after the scan. Opened above this message, it would lead back to it.
    closeIconHandlePress: () => popToScreen(navigationRef, "ManageDebitCards"),
    footer: <ContactSupport />,
  }),
};

/**
 * Returns a function that shows that the scan of the user's ID has failed. Its buttons depend on where the scan was
 * started. Pass `wasRejected` if the scan took place, but hasn't verified the user.
 */
export const useNavigateToErrorModal =
  ({ source = IdpvSource.KYC }: { source?: IdpvSource } = {}) =>
  ({ wasRejected = false } = {}) =>
    navigate("ErrorModal", {
      primaryButton: t("common:done"),
      showSecondaryButton: false,
      ...errorModals[source](wasRejected),
    });
