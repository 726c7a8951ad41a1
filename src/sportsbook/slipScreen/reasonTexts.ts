import { useShallow } from "zustand/react/shallow";
import { useTranslation } from "../../foundation/texts/texts";
import { usePricedSlip, useStakeInputErrorMessage } from "../betslip/hooks";
import { TotalStakeErrors } from "../betslip/vocabulary";

/**
 * Returns the text for `pricedSlip.reason`: why a bet can't be placed. Undefined if only the sum of all stakes is too high, which
 * `useTotalStakeErrorMessages` explains.
 */
export function useReasonText() {
  const { t } = useTranslation("betslip_sbk");
  const reason = usePricedSlip(({ reason }) => reason?.type);
  const blockedBetId = usePricedSlip(({ reason }) => reason?.betId);
  const stakeError = useStakeInputErrorMessage(blockedBetId ?? "");
  if (reason === "SUSPENDED") return t("market_suspended");
  if (reason === "TOO_FEW_LEGS") return t("multi_selection_combo_alert");
  return reason === "MAX_ODDS" ? t("max_multiplier_limit_reached") : stakeError;
}

export function useTotalStakeErrorMessages(): readonly string[] {
  const { t } = useTranslation("betslip_sbk");
  const errors = usePricedSlip(useShallow(({ totalStakeErrors }) => totalStakeErrors));
  const limitMessages = usePricedSlip(useShallow((pricedSlip) => pricedSlip.limitMessages));
  const exceedsCash = errors.includes(TotalStakeErrors.ExceedWalletCashBalance);
  const exceedsKivoBucks = errors.includes(TotalStakeErrors.ExceedWalletKivoBucksBalance);
  // The message about one balance comes first, the one about both balances last. The product wants this order.
  if (exceedsCash && exceedsKivoBucks) return [...limitMessages, t("exceed_wallet_cash_kivo_bucks_balance_error")];
  if (!exceedsCash && !exceedsKivoBucks) return limitMessages;
  const type = exceedsCash ? t("wallet:cash") : t("wallet:kivo_bucks");
  return [t("exceed_wallet_balance_error", { type }), ...limitMessages];
}
