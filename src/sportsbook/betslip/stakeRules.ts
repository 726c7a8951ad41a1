import { exceeds, sum, toLocaleCurrency } from "../../foundation/money/money";
import { t } from "../../foundation/texts/texts";
import { findExceeded, getAllowances, type LimitUsage } from "../../responsible-gaming/allowances";
import type { LimitDuration } from "../../session/account/userLimits";
import type { StakeConstraints } from "./stakeConstraints";
import { MAX_BET_STAKE, MIN_BET_STAKE, StakeInputErrors, TotalStakeErrors } from "./vocabulary";

/** All amounts are dollars. */
export type StakeInput = StakeConstraints & {
  betStake: number;
  isKivoBucks: boolean;
  /** The highest stake that the bet's markets accept. */
  stakeLimit?: number;
};

/** The total stakes of the bets that can be placed, in dollars. */
export type TotalStake = StakeConstraints & { totalCashStake: number; totalKivoBucksStake: number };

/** Returns the first of the user's own limits that a single stake exceeds, with the app's message about it. */
const findExceededSingleWagerLimit = (stake: number, limits: readonly LimitUsage[]) =>
  findExceeded(
    stake,
    getAllowances("bet", limits).filter(({ limitsSingleAmounts }) => limitsSingleAmounts),
  );

const validateMaxStakeLimit = ({ betStake, stakeLimit }: Pick<StakeInput, "betStake" | "stakeLimit">) =>
  stakeLimit === undefined || !exceeds(betStake, stakeLimit);

const stakeInputValidators = {
  [StakeInputErrors.ExceedSingleWalletBalance]: {
    validate: ({ betStake, isKivoBucks, walletCashBalance, walletKivoBucksBalance }: StakeInput) =>
      !exceeds(betStake, isKivoBucks ? walletKivoBucksBalance : walletCashBalance),
    translationKey: "wager_exceed_wallet_balance_error",
  },
  [StakeInputErrors.ExceedMaxSingleWager]: {
    validate: ({ betStake, limits }: StakeInput) => !findExceededSingleWagerLimit(betStake, limits),
    translationKey: "wager_exceed_max_single_wager_error",
  },
  [StakeInputErrors.AboveMax]: {
    validate: ({ betStake }: StakeInput) => !exceeds(betStake, MAX_BET_STAKE),
    translationKey: "wager_above_max_error",
  },
  [StakeInputErrors.BelowMin]: {
    validate: ({ betStake }: StakeInput) => !exceeds(MIN_BET_STAKE, betStake),
    translationKey: "wager_below_min_error",
  },
  [StakeInputErrors.ExceedStakeLimit]: {
    validate: validateMaxStakeLimit,
    translationKey: "wager_exceed_stake_limit_error",
  },
} as const;

/** In order of priority: the user only sees the first error. */
const stakeInputChecks = [
  StakeInputErrors.ExceedSingleWalletBalance,
  StakeInputErrors.ExceedMaxSingleWager,
  StakeInputErrors.AboveMax,
  StakeInputErrors.BelowMin,
  StakeInputErrors.ExceedStakeLimit,
];

/** Returns the first error of a stake, if it has any. */
export const validateStakeInput = (input: StakeInput): StakeInputErrors | undefined =>
  stakeInputChecks.find((error) => !stakeInputValidators[error].validate(input));

export function getStakeErrorMessage(error: StakeInputErrors, { betStake, limits, stakeLimit = 0 }: StakeInput) {
  if (error === StakeInputErrors.ExceedMaxSingleWager) return findExceededSingleWagerLimit(betStake, limits)?.message;
  const allowedStakes = {
    [StakeInputErrors.ExceedSingleWalletBalance]: 0, // the message doesn't contain it
    [StakeInputErrors.BelowMin]: MIN_BET_STAKE,
    [StakeInputErrors.AboveMax]: MAX_BET_STAKE,
    [StakeInputErrors.ExceedStakeLimit]: stakeLimit,
  };
  const value = toLocaleCurrency(allowedStakes[error]);
  return t(`betslip_sbk:${stakeInputValidators[error].translationKey}`, { value });
}

/** A payout that was taken back can leave less than 0 in one currency, which doesn't concern bets in the other. */
const isUncovered = (stake: number, balance: number) => stake > 0 && exceeds(stake, balance);

const errorByPeriod: Record<LimitDuration, TotalStakeErrors> = {
  DAY: TotalStakeErrors.ExceedDailyWagerLimit,
  WEEK: TotalStakeErrors.ExceedWeeklyWagerLimit,
  MONTH: TotalStakeErrors.ExceedMonthlyWagerLimit,
};

/** Returns all errors of the slip's total stake, and the messages about the user's own limits that it exceeds. */
export function validateTotalStake(total: TotalStake) {
  const { totalCashStake, totalKivoBucksStake, walletCashBalance, walletKivoBucksBalance, limits } = total;
  const totalStake = sum(totalCashStake, totalKivoBucksStake);
  const exceeded = getAllowances("bet", limits).filter(
    ({ limitsSingleAmounts, left }) => !limitsSingleAmounts && exceeds(totalStake, left),
  );
  const errors = [
    isUncovered(totalKivoBucksStake, walletKivoBucksBalance) && TotalStakeErrors.ExceedWalletKivoBucksBalance,
    isUncovered(totalCashStake, walletCashBalance) && TotalStakeErrors.ExceedWalletCashBalance,
    // Only limits on single wagers have no period, and those are left out above.
    ...exceeded.map(({ duration }) => errorByPeriod[duration ?? "DAY"]),
  ];
  return {
    totalStakeErrors: [...new Set(errors.filter((error) => error !== false))],
    limitMessages: exceeded.map(({ message }) => message),
  };
}
