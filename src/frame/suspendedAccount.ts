import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { URLS } from "../foundation/config/urls";
import { t } from "../foundation/texts/texts";
import { actions } from "../session/user/actions";
import type { Navigation } from "./navigation/homeNavigation";

type Reported = Parameters<typeof KivoAnalytics.trackEvent>[0];

/** Tells the user that the account is blocked. Support can be asked; every other way out signs the user out. */
export function navigateToAccountSuspendedModal(navigation: Pick<Navigation, "navigate" | "goBack">) {
  let isLeaving = false;
  const leaveBy = (event: Reported) => async () => {
    // A second press would also close the screen below.
    if (isLeaving) return;
    isLeaving = true;
    KivoAnalytics.trackEvent(event);
    await actions.logout();
    navigation.goBack();
  };
  navigation.navigate("ErrorModal", {
    title: t("account:suspended"),
    subtitle: t("account:suspended_subtext"),
    primaryButton: t("common:contact_support"),
    showSecondaryButton: true,
    gestureEnabled: false,
    handlePress() {
      KivoAnalytics.trackEvent(AnalyticsEvent.LOGIN_SUSPENDED_CONTACT_SUPPORT);
      navigation.navigate("ModalWebView", { uri: URLS.SUPPORT_URL });
    },
    handleSecondaryButtonPress: leaveBy(AnalyticsEvent.LOGIN_SUSPENDED_DISMISS),
    closeIconHandlePress: leaveBy(AnalyticsEvent.LOGIN_SUSPENDED_ABORTED),
  });
}
