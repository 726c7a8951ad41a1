import { exceeds, sum } from "../../foundation/money/money";
import { findExceeded, getAllowances, type LimitUsage } from "../../responsible-gaming/allowances";
import type { LimitDuration } from "../../session/account/userLimits";
import { MAX_BET_STAKE, MIN_BET_STAKE, StakeInputErrors, TotalStakeErrors } from "./vocabulary";

/** All amounts are dollars. */
export type StakeInput = {
  betStake: number;
  isKivoBucks: boolean;
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits, of all kinds. */
  limits: readonly LimitUsage[];
  /** The highest stake that the bet's markets accept. */
  stakeLimit?: number;
};

/** The total stakes of the bets that can be placed, in dollars. */
export type TotalStake = {
  totalCashStake: number;
  totalKivoBucksStake: number;
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits, of all kinds. */
  limits: readonly LimitUsage[];
};

/** Returns the first of the user's own limits that a single stake exceeds, with the app's message about it. */
export const findExceededSingleWagerLimit = (stake: number, limits: readonly LimitUsage[]) =>
  findExceeded(
    stake,
    getAllowances("bet", limits).filter(({ limitsSingleAmounts }) => limitsSingleAmounts),
  );

const validateMaxStakeLimit = ({ betStake, stakeLimit }: Pick<StakeInput, "betStake" | "stakeLimit">) =>
  stakeLimit === undefined || !exceeds(betStake, stakeLimit);

export const stakeInputValidators = {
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

/** Returns the user's own limits that the sum of all stakes exceeds. */
export const findExceededLimits = (total: number, limits: readonly LimitUsage[]) =>
  getAllowances("bet", limits).filter(({ limitsSingleAmounts, left }) => !limitsSingleAmounts && exceeds(total, left));

const errorByPeriod: Record<LimitDuration, TotalStakeErrors> = {
  DAY: TotalStakeErrors.ExceedDailyWagerLimit,
  WEEK: TotalStakeErrors.ExceedWeeklyWagerLimit,
  MONTH: TotalStakeErrors.ExceedMonthlyWagerLimit,
};

/** Returns all errors of the slip's total stake. */
export function validateTotalStake(total: TotalStake): TotalStakeErrors[] {
  const { totalCashStake, totalKivoBucksStake, walletCashBalance, walletKivoBucksBalance, limits } = total;
  const exceeded = findExceededLimits(sum(totalCashStake, totalKivoBucksStake), limits);
  const errors = [
    exceeds(totalKivoBucksStake, walletKivoBucksBalance) && TotalStakeErrors.ExceedWalletKivoBucksBalance,
    exceeds(totalCashStake, walletCashBalance) && TotalStakeErrors.ExceedWalletCashBalance,
    // Only limits on single wagers have no period, and `findExceededLimits` leaves those out.
    ...exceeded.map(({ duration }) => errorByPeriod[duration ?? "DAY"]),
  ];
  return [...new Set(errors.filter((error) => error !== false))];
}
