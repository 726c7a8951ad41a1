import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useAlerts } from "../design/sheets/useAlerts";
import { queryClient, readAnew } from "../foundation/rest/queryClient";
import { UserLeftError } from "../foundation/stores/userData";
import { useTranslation } from "../foundation/texts/texts";
import { userLimitsKeys } from "../session/account/userKeys";

type LimitRequest<Wish> = {
  send: (wish: Wish) => Promise<unknown>;
  /** Whether the service holds what was asked for. */
  isHeld: (wish: Wish) => Promise<boolean>;
  onSuccess?: (wish: Wish) => void;
};

const changing = { mutationKey: userLimitsKeys.all };

const readLimitsAnew = () => readAnew(userLimitsKeys.all);

/**
 * For whatever users ask for to protect themselves. One request is under way at a time, whatever screen has sent it. A
 * failure is told, and either way the limits are read anew before anything else can be asked for.
 */
export function useLimitRequest<Wish>({ send, isHeld, onSuccess }: LimitRequest<Wish>) {
  const { t } = useTranslation("common");
  const { showToast } = useAlerts();
  const { mutate, isPending, variables } = useMutation({
    ...changing,
    async mutationFn(wish: Wish) {
      try {
        await send(wish);
      } catch (error) {
        // It may have counted all the same: its answer was lost, or the network has repeated it and the second was refused.
        if (error instanceof UserLeftError || !(await isHeld(wish))) throw error;
      }
    },
    async onSuccess(_, wish) {
      await readLimitsAnew();
      onSuccess?.(wish);
    },
    async onError(error) {
      if (error instanceof UserLeftError) return;
      showToast({ message: t("simple_error_message"), toastType: "warning" });
      await readLimitsAnew();
    },
  });
  return {
    isPending: useIsMutating(changing) > 0,
    /** What this caller has asked for, until it is settled. */
    sent: isPending ? variables : undefined,
    mutate(wish: Wish) {
      // Known at once, so that a second press before the next render does nothing.
      if (!queryClient.isMutating(changing)) mutate(wish);
    },
  };
}
