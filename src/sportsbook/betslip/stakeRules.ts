import { exceeds, sum } from "../../foundation/money/money";
import { hasNoLimit, type UserLimit } from "../../session/account/userLimits";
import { MAX_BET_STAKE, MIN_BET_STAKE, StakeInputErrors, TotalStakeErrors } from "./vocabulary";

export type Limit = Pick<UserLimit, "amount" | "current_state" | "duration">;

/** All amounts are dollars. */
export type StakeInput = {
  betStake: number;
  isKivoBucks: boolean;
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits for a single wager. */
  limits: readonly Limit[];
  /** The most that the bet's markets take. */
  stakeLimit?: number;
};

/** The sums of the slip's valid bets, in dollars. */
export type TotalStake = {
  totalCashStake: number;
  totalKivoBucksStake: number;
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits for the wagers of a day, a week and a month. */
  limits: readonly Limit[];
};

const validateMaxStakeLimit = ({ betStake, stakeLimit }: Pick<StakeInput, "betStake" | "stakeLimit">) =>
  stakeLimit === undefined || !exceeds(betStake, stakeLimit);

export const stakeInputValidators = {
  [StakeInputErrors.ExceedSingleWalletBalance]: {
    validate: ({ betStake, isKivoBucks, walletCashBalance, walletKivoBucksBalance }: StakeInput) =>
      !exceeds(betStake, isKivoBucks ? walletKivoBucksBalance : walletCashBalance),
    translationKey: "wager_exceed_wallet_balance_error",
  },
  [StakeInputErrors.ExceedMaxSingleWager]: {
    validate: ({ betStake, limits: [limit] }: StakeInput) =>
      !limit || hasNoLimit(limit) || !exceeds(betStake, limit.amount),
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

const staysWithinLimitOf =
  (duration: Limit["duration"]) =>
  ({ limits, totalCashStake, totalKivoBucksStake }: TotalStake) => {
    const limit = limits.find((limit) => limit.duration === duration);
    if (!limit || hasNoLimit(limit)) return true;
    return !exceeds(sum(totalCashStake, totalKivoBucksStake), sum(limit.amount, -limit.current_state));
  };

const totalStakeValidators = {
  [TotalStakeErrors.ExceedWalletKivoBucksBalance]: {
    validate: ({ totalKivoBucksStake, walletKivoBucksBalance }: TotalStake) =>
      !exceeds(totalKivoBucksStake, walletKivoBucksBalance),
    translationKey: "exceed_wallet_balance_error",
  },
  [TotalStakeErrors.ExceedWalletCashBalance]: {
    validate: ({ totalCashStake, walletCashBalance }: TotalStake) => !exceeds(totalCashStake, walletCashBalance),
    translationKey: "exceed_wallet_balance_error",
  },
  [TotalStakeErrors.ExceedDailyWagerLimit]: {
    validate: staysWithinLimitOf("DAY"),
    translationKey: "exceed_rg_wager_limit_error",
  },
  [TotalStakeErrors.ExceedWeeklyWagerLimit]: {
    validate: staysWithinLimitOf("WEEK"),
    translationKey: "exceed_rg_wager_limit_error",
  },
  [TotalStakeErrors.ExceedMonthlyWagerLimit]: {
    validate: staysWithinLimitOf("MONTH"),
    translationKey: "exceed_rg_wager_limit_error",
  },
  /** Never fails by itself: its text stands for both balances when both are exceeded. */
  [TotalStakeErrors.ExceedWalletCashKivoBucksBalance]: {
    validate: () => true,
    translationKey: "exceed_wallet_cash_kivo_bucks_balance_error",
  },
} as const;

/** In their order: the first failure is the one that the user reads. */
const stakeInputChecks = [
  StakeInputErrors.ExceedSingleWalletBalance,
  StakeInputErrors.ExceedMaxSingleWager,
  StakeInputErrors.AboveMax,
  StakeInputErrors.BelowMin,
  StakeInputErrors.ExceedStakeLimit,
];

/** In the order in which their failures are told. */
const totalStakeChecks = [
  TotalStakeErrors.ExceedWalletKivoBucksBalance,
  TotalStakeErrors.ExceedWalletCashBalance,
  TotalStakeErrors.ExceedDailyWagerLimit,
  TotalStakeErrors.ExceedWeeklyWagerLimit,
  TotalStakeErrors.ExceedMonthlyWagerLimit,
];

/** The first thing that is wrong with a stake. */
export const validateStakeInput = (input: StakeInput): StakeInputErrors | undefined =>
  stakeInputChecks.find((error) => !stakeInputValidators[error].validate(input));

/** Everything that is wrong with the slip's total. */
export const validateTotalStake = (total: TotalStake): TotalStakeErrors[] =>
  totalStakeChecks.filter((error) => !totalStakeValidators[error].validate(total));
