import { openPage } from "../design/webView/openPage";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { URLS } from "../foundation/config/urls";
import { exclusion } from "../foundation/exclusion";
import type { OutcomeNotice } from "../foundation/money/types";
import { t } from "../foundation/texts/texts";
import { actions } from "../session/user/actions";
import type { ErrorModalParams } from "./frameRoutes";
import { type Navigation, startAfresh } from "./navigation/homeNavigation";
import { navigationRef } from "./navigation/navigationRef";
import type { RouteName } from "./navigation/routes";
import { PaymentNews } from "./usePaymentNews";

type Reported = Parameters<typeof KivoAnalytics.trackEvent>[0];

/**
 * Tells the user that the account is blocked, and with that what became of a payment that was refused for it. Support can be
 * asked; every other way out signs the user out.
 */
export function navigateToAccountSuspendedModal(
  navigation: Pick<Navigation, "navigate" | "goBack">,
  notice?: OutcomeNotice,
) {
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
      openPage(navigation, { uri: URLS.SUPPORT_URL });
    },
    handleSecondaryButtonPress: leaveBy(AnalyticsEvent.LOGIN_SUSPENDED_DISMISS),
    closeIconHandlePress: leaveBy(AnalyticsEvent.LOGIN_SUSPENDED_ABORTED),
    notices: notice && [notice],
    footer: exclusion.getState() ? <PaymentNews /> : undefined,
  });
}

/** What the notice itself opens: the support's page, and how payments have ended. */
const opened: RouteName[] = ["ModalWebView", "SubmitEntry", "CancelEntry"];
const isOpenedByNotice = ({ name, params }: { name: string; params?: object }) =>
  opened.includes(name as RouteName) || (params !== undefined && "notices" in params);

/** Whether the notice is all that is left above the launch screen, but for what it has opened. */
function isOnlyNoticeLeft() {
  const [first, second, ...above] = navigationRef.getRootState()?.routes ?? [];
  const { title } = (second?.params ?? {}) as ErrorModalParams;
  return first?.name === "Launch" && title === t("account:suspended") && above.every(isOpenedByNotice);
}

/** The same for a user in the middle of the app. However often it is asked for, it opens once. */
export function leaveForAccountSuspendedModal(notice?: OutcomeNotice) {
  if (isOnlyNoticeLeft()) return;
  startAfresh(navigationRef, "Launch");
  navigateToAccountSuspendedModal(navigationRef, notice);
}
