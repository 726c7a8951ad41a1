import { useTranslation } from "../../../foundation/texts/texts";
import { activeLimitsSelector, type LimitDuration, useUserLimits } from "../../../session/account/userLimits";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { TotalStakeErrors } from "../../betslip/vocabulary";

const wagers = activeLimitsSelector("WAGER");
const {
  ExceedWalletCashBalance: cash,
  ExceedWalletKivoBucksBalance: kivoBucks,
  ExceedWalletCashKivoBucksBalance: both,
} = TotalStakeErrors;

/** What is wrong with all stakes together, in words. */
export function useTotalStakeErrorMessages(): string[] {
  const { t } = useTranslation("betslip_sbk");
  const errors = useSbkBetSlipStore(({ totalStakeErrors }) => totalStakeErrors);
  const { data: limits = [] } = useUserLimits({ select: wagers });
  const limitText = (duration: LimitDuration, limit_type: string) =>
    limits.some((limit) => limit.duration === duration) ? [t("exceed_rg_wager_limit_error", { limit_type })] : [];

  const texts: Record<TotalStakeErrors, () => string[]> = {
    [TotalStakeErrors.ExceedDailyWagerLimit]: () => limitText("DAY", t("common:daily")),
    [TotalStakeErrors.ExceedWeeklyWagerLimit]: () => limitText("WEEK", t("common:weekly")),
    [TotalStakeErrors.ExceedMonthlyWagerLimit]: () => limitText("MONTH", t("common:monthly")),
    [cash]: () => [t("exceed_wallet_balance_error", { type: t("wallet:cash") })],
    [kivoBucks]: () => [t("exceed_wallet_balance_error", { type: t("wallet:kivo_bucks") })],
    [both]: () => [t("exceed_wallet_cash_kivo_bucks_balance_error")],
  };
  const exceedsBoth = errors.includes(cash) && errors.includes(kivoBucks);
  const told = exceedsBoth ? [...errors.filter((error) => error !== cash && error !== kivoBucks), both] : errors;
  return told.flatMap((error) => texts[error]());
}
