export const SBK_BETSLIP_LOG_TAG = "[Sbk Betslip]";

export const MAX_SELECTIONS = 20;

/** In dollars. Both values are allowed stakes. */
export const MIN_BET_STAKE = 1;
export const MAX_BET_STAKE = 9_999_999_999;

export const BetTypes = { Single: "SINGLE", Combo: "COMBO" } as const;
export type BetTypes = (typeof BetTypes)[keyof typeof BetTypes];

/** A single bet has the id of its selection. */
export const BetIds = { [BetTypes.Single]: (selectionId: string) => selectionId, [BetTypes.Combo]: "COMBO" } as const;

export const betTypeOf = (betId: string): BetTypes => (betId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single);

export const ComboBetTypes = {
  /** One selection per event. */
  Parlay: "PARLAY",
  /** A same-game parlay: several selections of one event. */
  SGP: "SGP",
  /** Several events, at least one with several selections. */
  SGP_Plus: "SGP+",
} as const;
export type ComboBetTypes = (typeof ComboBetTypes)[keyof typeof ComboBetTypes];

export const BetSubmissionStatus = {
  Idle: "IDLE",
  Submitting: "SUBMITTING",
  Success: "SUCCESS",
  Error: "ERROR",
} as const;
export type BetSubmissionStatus = (typeof BetSubmissionStatus)[keyof typeof BetSubmissionStatus];

export const AddSelectionErrors = {
  /** The new selection can't be combined with others of its event. */
  ConflictingSelections: "CONFLICTING_SELECTIONS",
  MaxSelections: "MAX_SELECTIONS",
} as const;
export type AddSelectionErrors = (typeof AddSelectionErrors)[keyof typeof AddSelectionErrors];

export const StakeInputErrors = {
  BelowMin: "BELOW_MIN",
  AboveMax: "ABOVE_MAX",
  ExceedMaxSingleWager: "EXCEED_MAX_SINGLE_WAGER",
  ExceedSingleWalletBalance: "EXCEED_SINGLE_WALLET_BALANCE",
  ExceedStakeLimit: "EXCEED_STAKE_LIMIT",
} as const;
export type StakeInputErrors = (typeof StakeInputErrors)[keyof typeof StakeInputErrors];

export const TotalStakeErrors = {
  ExceedDailyWagerLimit: "EXCEED_DAILY_WAGER_LIMIT",
  ExceedMonthlyWagerLimit: "EXCEED_MONTHLY_WAGER_LIMIT",
  ExceedWeeklyWagerLimit: "EXCEED_WEEKLY_WAGER_LIMIT",
  ExceedWalletCashBalance: "EXCEED_WALLET_CASH_BALANCE",
  ExceedWalletKivoBucksBalance: "EXCEED_KIVO_BUCKS_BALANCE",
  ExceedWalletCashKivoBucksBalance: "EXCEED_WALLET_CASH_KIVO_BUCKS_BALANCE",
} as const;
export type TotalStakeErrors = (typeof TotalStakeErrors)[keyof typeof TotalStakeErrors];
