import { useMutation } from "@tanstack/react-query";
import { useRef } from "react";
import { useAlerts } from "../design/sheets/useAlerts";
import { queryClient } from "../foundation/rest/queryClient";
import { UserLeftError } from "../foundation/stores/userData";
import { useTranslation } from "../foundation/texts/texts";
import { userLimitsKeys } from "../session/account/userKeys";

/**
 * For whatever users ask for to protect themselves. A press during a request does nothing, only the service's yes runs
 * `onSuccess`, and a failure is told. Either way the limits are read anew first: a request may count whose answer is lost.
 */
export function useLimitRequest<Wish>(send: (wish: Wish) => Promise<unknown>) {
  const { t } = useTranslation("common");
  const { showToast } = useAlerts();
  // Known at once, so that a second press before the next render does nothing.
  const isRunning = useRef(false);
  const { mutate, isPending, variables } = useMutation({
    mutationFn: send,
    onError(error) {
      if (error instanceof UserLeftError) return;
      showToast({ message: t("simple_error_message"), toastType: "warning" });
    },
    async onSettled() {
      await queryClient.invalidateQueries({ queryKey: userLimitsKeys.all });
      isRunning.current = false;
    },
  });
  return {
    isPending,
    /** What was asked for last. */
    variables,
    mutate(wish: Wish, options?: { onSuccess: () => void }) {
      if (isRunning.current) return;
      isRunning.current = true;
      mutate(wish, options);
    },
  };
}
