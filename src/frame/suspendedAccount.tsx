import { useEffect } from "react";
import { useModals } from "../design/sheets/useModals";
import { openPage } from "../design/webView/openPage";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { URLS } from "../foundation/config/urls";
import { userExclusion } from "../foundation/exclusion";
import type { OutcomeNotice } from "../foundation/money/types";
import { t } from "../foundation/texts/texts";
import { actions } from "../session/user/actions";
import type { ErrorModalParams } from "./frameRoutes";
import { type Navigation, resetToRoute } from "./navigation/homeNavigation";
import { navigationRef } from "./navigation/navigationRef";
import type { RouteName } from "./navigation/routes";
import { ShowUnreadOutcomes } from "./useShowUnreadOutcomes";

/** Closes the sheets of the previous screens, where the user could otherwise still confirm a payment. */
function CloseSheets() {
  const { dismissAll } = useModals();
  useEffect(() => dismissAll(), [dismissAll]);
  return null;
}

type EventName = Parameters<typeof KivoAnalytics.trackEvent>[0];

/**
 * Tells the user that the account is blocked. `notice` identifies a payment that was rejected because of that. The user
 * can contact support; every other way out signs them out.
 */
export function navigateToAccountSuspendedModal(
  navigation: Pick<Navigation, "navigate" | "goBack">,
  notice?: OutcomeNotice,
) {
  let isLeaving = false;
  const signOutAndReport = (event: EventName) => async () => {
    // A second press would also close the previous screen.
    if (isLeaving) return;
    isLeaving = true;
    KivoAnalytics.trackEvent(event);
    await actions.forceLogout();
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
    handleSecondaryButtonPress: signOutAndReport(AnalyticsEvent.LOGIN_SUSPENDED_DISMISS),
    closeIconHandlePress: signOutAndReport(AnalyticsEvent.LOGIN_SUSPENDED_ABORTED),
    notices: notice && [notice],
    footer: (
      <>
        <CloseSheets />
        {/* An excluded user is sent here from any screen, perhaps before having seen how a payment ended. */}
        {userExclusion.getState() ? <ShowUnreadOutcomes /> : null}
      </>
    ),
  });
}

/** The message about the blocked account can open these, and other screens with the param `notices`. */
const routesAboveMessage: RouteName[] = ["ModalWebView", "SubmitEntry", "CancelEntry"];
const isOpenedByMessage = ({ name, params }: { name: string; params?: object }) =>
  routesAboveMessage.includes(name as RouteName) || (params !== undefined && "notices" in params);

/** On phones, the message about a sign-in to a blocked account covers these, so that the user can sign in to another one. */
const signInRoutes: RouteName[] = ["Login", "Register"];

/** Whether nothing but the message about the blocked account, and what it opened, is above the launch screen or the sign-in. */
function isOnlyMessageLeft() {
  const routes = navigationRef.getRootState()?.routes ?? [];
  const [first, second, ...above] = routes.filter(({ name }) => !signInRoutes.includes(name as RouteName));
  // All errors have the same route, "ErrorModal". Only the title tells them apart.
  const { title } = (second?.params ?? {}) as ErrorModalParams;
  return first?.name === "Launch" && title === t("account:suspended") && above.every(isOpenedByMessage);
}

/**
 * Replaces all open screens with the launch screen, and opens the message about the blocked account above it. Repeated calls open it
 * only once.
 */
export function leaveForAccountSuspendedModal(notice?: OutcomeNotice) {
  if (isOnlyMessageLeft()) return;
  resetToRoute(navigationRef, "Launch");
  navigateToAccountSuspendedModal(navigationRef, notice);
}
