import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { activeLimitsSelector, useUserLimits } from "../../session/account/userLimits";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { stakeInputValidators } from "../betslip/stakeRules";
import { MAX_BET_STAKE, MIN_BET_STAKE, StakeInputErrors } from "../betslip/vocabulary";
import { useBetStakeLimit } from "./useBetStakeLimit";

const singleWagers = activeLimitsSelector("SINGLE_WAGER");

/** What is wrong with a bet's stake, in words. */
export function useStakeInputErrorMessage(betId: string) {
  const { t } = useTranslation("betslip_sbk");
  const error = useSbkBetSlipStore(({ bets }) => bets[betId]?.stakeInputError);
  const { data: stakeLimit } = useBetStakeLimit(betId);
  const { data: limits } = useUserLimits({ select: singleWagers });
  if (!error) return undefined;

  const { translationKey } = stakeInputValidators[error];
  if (translationKey === "wager_exceed_wallet_balance_error") return t(translationKey);
  const bounds = {
    [StakeInputErrors.BelowMin]: MIN_BET_STAKE,
    [StakeInputErrors.AboveMax]: MAX_BET_STAKE,
    [StakeInputErrors.ExceedMaxSingleWager]: limits?.[0]?.amount,
    [StakeInputErrors.ExceedStakeLimit]: stakeLimit,
    [StakeInputErrors.ExceedSingleWalletBalance]: undefined,
  };
  const bound = bounds[error];
  return bound === undefined ? undefined : t(translationKey, { value: toLocaleCurrency(bound) });
}
