import { useShallow } from "zustand/react/shallow";
import { useTranslation } from "../../foundation/texts/texts";
import { useOffer } from "../betslip/hooks";
import { TotalStakeErrors } from "../betslip/vocabulary";
import { useStakeInputErrorMessage } from "../slipCards/useStakeInputErrorMessage";

/** Why the bet that `offer.reason` names can't be placed. */
export function useReasonText() {
  const { t } = useTranslation("betslip_sbk");
  const reason = useOffer(({ reason }) => reason?.is);
  const stakeError = useStakeInputErrorMessage(useOffer(({ reason }) => reason?.betId ?? ""));
  if (reason === "SUSPENDED") return t("market_suspended");
  if (reason === "TOO_FEW_LEGS") return t("multi_selection_combo_alert");
  return reason === "MAX_ODDS" ? t("max_multiplier_limit_reached") : stakeError;
}

const {
  ExceedWalletCashBalance: cash,
  ExceedWalletKivoBucksBalance: kivoBucks,
  ExceedWalletCashKivoBucksBalance: both,
} = TotalStakeErrors;

/** What is wrong with the sum of all stakes. */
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
