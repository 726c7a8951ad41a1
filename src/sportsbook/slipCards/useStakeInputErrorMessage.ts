import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { usePricedSlip } from "../betslip/hooks";
import { marketsKeyOf } from "../betslip/pricedSlip";
import { findExceededSingleWagerLimit, stakeInputValidators } from "../betslip/stakeRules";
import { MAX_BET_STAKE, MIN_BET_STAKE, StakeInputErrors } from "../betslip/vocabulary";

/** Returns the message about a bet's stake, if it has an error. */
export function useStakeInputErrorMessage(betId: string) {
  const { t } = useTranslation("betslip_sbk");
  const error = usePricedSlip(({ bets }) => bets[betId]?.stakeInputError);
  // The service limits the stake for a bet's markets, whichever of their options it is on.
  const marketsKey = usePricedSlip(({ bets }) => marketsKeyOf(bets[betId] ?? { legs: [] }));
  const stakeLimit = useSbkBetSlipStore(({ stakeLimits }) => stakeLimits[marketsKey]);
  const stake = usePricedSlip(({ bets }) => bets[betId]?.stake ?? 0);
  const limits = useSbkBetSlipStore(({ stakeConstraints }) => stakeConstraints?.limits);
  if (!error) return undefined;
  if (error === StakeInputErrors.ExceedMaxSingleWager)
    return findExceededSingleWagerLimit(stake, limits ?? [])?.message;

  if (error === StakeInputErrors.ExceedSingleWalletBalance) return t(stakeInputValidators[error].translationKey);
  const allowedStakes = {
    [StakeInputErrors.BelowMin]: MIN_BET_STAKE,
    [StakeInputErrors.AboveMax]: MAX_BET_STAKE,
    [StakeInputErrors.ExceedStakeLimit]: stakeLimit,
  };
  const allowedStake = allowedStakes[error];
  if (allowedStake === undefined) return undefined;
  return t(stakeInputValidators[error].translationKey, { value: toLocaleCurrency(allowedStake) });
}
