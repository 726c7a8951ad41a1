import { useEffect } from "react";
import { useAlerts } from "../design/sheets/useAlerts";
import { t } from "../foundation/texts/texts";
import { needValidSession, pressesWithoutSession } from "../foundation/validSession";
import { user } from "../session/user/user";
import { navigate } from "./navigation/navigationRef";

/**
 * Tells the user that a press came to nothing because the identity server doesn't renew the session. What was typed stays, and
 * the notice goes once the session is renewed. A new sign-in helps where the server fails over this one session only.
 */
export function useSessionNotice() {
  const { showInfoSheet, dismissInfoSheet } = useAlerts();
  useEffect(() => {
    let stopWaiting = () => {};
    const show = () => {
      stopWaiting();
      showInfoSheet({
        title: t("simple_error_message"),
        description: t("session_not_renewed"),
        buttonLabel: t("try_again"),
        handlePress: () => needValidSession().catch(() => {}),
        secondaryLabel: t("sign_in"),
        handleSecondaryPress: () => navigate("Login"),
        onDismiss: () => stopWaiting(),
      });
      stopWaiting = user.subscribe(() => {
        if (!user.sessionHasExpired()) dismissInfoSheet();
      });
    };
    const stopListening = pressesWithoutSession.subscribe(show);
    return () => {
      stopListening();
      stopWaiting();
    };
  }, [showInfoSheet, dismissInfoSheet]);
}
