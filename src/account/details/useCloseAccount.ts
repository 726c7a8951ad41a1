import { useAlerts } from "../../design/sheets/useAlerts";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { startAfresh } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useUninterrupted } from "../../frame/useUninterrupted";
import { actions } from "../../session/user/actions";
import { closeAccount } from "./closeAccount";

/** Asks whether the account shall be closed, closes it, and leads out of it. */
export function useCloseAccount() {
  const { t } = useTranslation("account");
  const { showInfoSheet, showToast } = useAlerts();

  const { isRunning, run } = useUninterrupted(async () => {
    if (!(await closeAccount())) return showToast({ message: t("an_unexpected_error_occurred"), toastType: "warning" });
    KivoAnalytics.trackProductEvent(AnalyticsEvent.DETAILS_CLOSEACCT_CONFIRM);
    void actions.logout();
    startAfresh(navigationRef, "Launch");
  });

  return {
    /** The account is being closed. */
    isClosing: isRunning,
    askToClose() {
      showInfoSheet({
        title: t("confirmation_title"),
        description: t("close_account_subtext"),
        buttonLabel: t("close_account"),
        errorStyling: true,
        handlePress: run,
        showCancel: true,
        onDismiss: () => KivoAnalytics.trackProductEvent(AnalyticsEvent.DETAILS_CLOSEACCT_CANCEL),
      });
      KivoAnalytics.trackProductEvent(AnalyticsEvent.DETAILS_CLOSEACCT);
    },
  };
}
