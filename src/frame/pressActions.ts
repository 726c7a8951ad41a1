import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../design/sheets/useAlerts";
import { useAsyncAction } from "../foundation/effects/requests";
import { ensureQuery } from "../foundation/rest/queryClient";
import { useTranslation } from "../foundation/texts/texts";
import { isExplained } from "../foundation/validSession";
import { areUserLimitsCached, userLimitsQuery } from "../session/account/userLimits";
import { user } from "../session/user/user";
import { usePreventLeaving } from "./preventLeaving";

/**
 * For presses that depend on data, such as limits or permissions: loads it first, and then calls `onLoaded` with it. If
 * that fails, a toast says so, because missing data must never count as "no limit". Nothing happens if the user
 * has left the screen in the meantime.
 */
export function useLoadOnPress<Result>(load: () => Promise<Result>, onLoaded: (result: Result) => void) {
  const { t } = useTranslation("common");
  const { showToast } = useAlerts();
  const navigation = useNavigation();
  const { run, isRunning } = useAsyncAction(async () => {
    let next: () => void;
    try {
      const result = await load();
      next = () => onLoaded(result);
    } catch (error) {
      if (isExplained(error)) return;
      next = () => showToast({ message: t("simple_error_message"), toastType: "warning" });
    }
    if (navigation.isFocused()) next();
  });
  return { press: run, isLoading: isRunning };
}

/**
 * For presses that the user's own limits may forbid. If the limits haven't loaded yet, the first press only loads them,
 * so that the user sees what they allow before pressing again. Guests have no limits.
 */
export function useLoadUserLimitsOnPress() {
  const { press: loadLimits, isLoading } = useLoadOnPress(
    () => ensureQuery(userLimitsQuery),
    () => {},
  );
  return {
    isLoadingLimits: isLoading,
    runIfUserLimitsLoaded: (action: () => void) => (user.guest || areUserLimitsCached() ? action() : loadLimits()),
  };
}

/** For work whose outcome the user must see: calls are ignored while it runs, and the user can't go back. */
export function useBlockingAction<Args extends unknown[]>(work: (...args: Args) => Promise<void>) {
  const asyncAction = useAsyncAction(work);
  usePreventLeaving(asyncAction.isRunning);
  return asyncAction;
}
