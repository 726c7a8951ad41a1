import { useEffect, useRef } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import { isWeb } from "../../device/platform/platform";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import { isUserBlockedError } from "../../frame/blockedAccount";
import { startAfresh } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { navigateToAccountSuspendedModal } from "../../frame/suspendedAccount";
import { actions } from "../../session/user/actions";

type Attempt = { isSignedIn: boolean };

function useFailure() {
  const { showToast } = useAlerts();
  const { openLaunch } = useCoreNavigation();
  return (error: unknown, { isSignedIn }: Attempt) => {
    const isBlocked = isUserBlockedError(error);
    // Only a read has failed. The start repeats it, and offers another try.
    if (isSignedIn && !isBlocked) return startAfresh(navigationRef, "Splash");
    // A browser has no page to stay on.
    if (isWeb) openLaunch();
    if (isBlocked) navigateToAccountSuspendedModal(navigationRef);
    else showToast({ toastType: "warning", message: t("common:simple_error_message") });
  };
}

/**
 * Gives what signs in with the identity server's code and then goes where `prepare` leads. Whoever closes the screen
 * before that has given up, and isn't signed in.
 */
export function useSignIn() {
  const tellFailure = useFailure();
  const running = useRef<Attempt>(undefined);
  useEffect(
    () => () => {
      if (running.current?.isSignedIn) void actions.logout();
      running.current = undefined;
    },
    [],
  );

  return async (code: string, registering: boolean, prepare: () => Promise<() => void>) => {
    const attempt: Attempt = { isSignedIn: false };
    running.current = attempt;
    const isWanted = () => running.current === attempt;
    let goOn: () => void;
    try {
      await actions.authorize(code, registering, isWanted);
      attempt.isSignedIn = true;
      goOn = await prepare();
    } catch (error) {
      logger.error("[Auth Login]", "Error logging in", error);
      goOn = () => tellFailure(error, attempt);
    }
    if (!isWanted()) return;
    running.current = undefined;
    goOn();
  };
}
