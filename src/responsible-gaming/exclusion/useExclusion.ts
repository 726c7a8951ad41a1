import { useAlerts } from "../../design/sheets/useAlerts";
import { trackRG } from "../../foundation/analytics/customerData";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { useTranslation } from "../../foundation/texts/texts";
import { startAfresh } from "../../frame/navigation/homeNavigation";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useUninterrupted } from "../../frame/useUninterrupted";
import { actions } from "../../session/user/actions";
import type { SelfExcludeType } from "../vocabulary";
import { exclude } from "./exclude";

/** Stands for a period in years that never ends. */
export const LIFETIME = -1;

const daysOf = (period: number, isInYears: boolean) => period * (isInYears ? 365 : 1);

/** What a sheet asks before it locks the user's account, and what its button does. */
export function useExclusion(
  period: number,
  isInYears: boolean,
  selfExcludeType: SelfExcludeType,
  excludeOnIdPair?: boolean,
) {
  const { t } = useTranslation("self_exclusion");
  const { showToast } = useAlerts();

  const unit = isInYears ? (period === 1 ? "year" : "years") : "day";
  const duration = isInYears && period === LIFETIME ? t("lifetime") : `${period}-${unit}`;
  const title = `${duration} ${t(selfExcludeType === "TIME_OUT" ? "timeout" : "self_exclusion")}`;

  const { isRunning, run } = useUninterrupted(async () => {
    const selfExcludeHours = daysOf(period, isInYears) * 24;
    if (!(await exclude({ selfExcludeHours, selfExcludeType, excludeOnIdPair })))
      return showToast({ message: t("common:simple_error_message"), toastType: "warning" });
    trackRG.selfExcludeConfirmation(toTitleCase(selfExcludeType), { selfExcludeHours });
    void actions.logout();
    startAfresh(navigationRef, "Launch");
  });

  return {
    title,
    description: t("exclusion_confirmation", { duration: title }),
    /** The account is being locked. */
    isPending: isRunning,
    onConfirmPress: run,
  };
}
