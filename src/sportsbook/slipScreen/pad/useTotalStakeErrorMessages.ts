import { useShallow } from "zustand/react/shallow";
import { useTranslation } from "../../../foundation/texts/texts";
import { useOffer } from "../../betslip/hooks";
import { TotalStakeErrors } from "../../betslip/vocabulary";

const {
  ExceedWalletCashBalance: cash,
  ExceedWalletKivoBucksBalance: kivoBucks,
  ExceedWalletCashKivoBucksBalance: both,
} = TotalStakeErrors;

/** What is wrong with all stakes together, in words. */
export function useTotalStakeErrorMessages(): string[] {
  const { t } = useTranslation("betslip_sbk");
  const errors = useOffer(useShallow(({ totalStakeErrors }) => totalStakeErrors));
  const limitText = (limit_type: string) => t("exceed_rg_wager_limit_error", { limit_type });

  const texts: Record<TotalStakeErrors, string> = {
    [TotalStakeErrors.ExceedDailyWagerLimit]: limitText(t("common:daily")),
    [TotalStakeErrors.ExceedWeeklyWagerLimit]: limitText(t("common:weekly")),
    [TotalStakeErrors.ExceedMonthlyWagerLimit]: limitText(t("common:monthly")),
    [cash]: t("exceed_wallet_balance_error", { type: t("wallet:cash") }),
    [kivoBucks]: t("exceed_wallet_balance_error", { type: t("wallet:kivo_bucks") }),
    [both]: t("exceed_wallet_cash_kivo_bucks_balance_error"),
  };
  const exceedsBoth = errors.includes(cash) && errors.includes(kivoBucks);
  const told = exceedsBoth ? [...errors.filter((error) => error !== cash && error !== kivoBucks), both] : errors;
  return told.map((error) => texts[error]);
}
