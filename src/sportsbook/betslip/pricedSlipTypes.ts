import type { BetSlipSelection } from "./slip";
import type { BetTypes, ComboBetTypes, StakeInputErrors, TotalStakeErrors } from "./vocabulary";

/** Decimal odds. 0 as long as they are unknown. */
export type Odds = {
  odds: number;
  /** The odds that the user last agreed to. */
  agreedOdds: number;
};

/** An event's selections in the combination. Several of them have common odds. */
export type Group = Odds & {
  /** The key of its price. */
  key: string;
  eventId: string;
  selections: readonly BetSlipSelection[];
  /** Whether the selections exclude each other. They are left out of the combination then. */
  isConflicting: boolean;
};

export type Leg = {
  selection: BetSlipSelection;
  odds: number;
  /** Whether `odds` are the common odds of several legs in the same event. */
  isSameGame: boolean;
};

/** A bet as it could be placed now. Its odds include the stake, also for Kivo Bucks. */
export type PricedBet = Odds & {
  id: string;
  betType: BetTypes;
  /** In the order in which the request lists them. */
  legs: readonly Leg[];
  /** In dollars. 0 if none was entered. */
  stake: number;
  isKivoBucks: boolean;
  payout: number;
  isSuspended: boolean;
  /** Whether all selections are open and the odds are known. */
  isOpen: boolean;
  hasMaxOddsError: boolean;
  stakeInputError?: StakeInputErrors;
  /** Whether the user has to accept a price change first. */
  isToReview: boolean;
};

export type Combination = PricedBet & {
  type: ComboBetTypes;
  /** By event id. */
  groups: ReadonlyMap<string, Group>;
  /** The ids of all groups' selections. */
  groupsKey: string;
};

/** Reasons that don't depend on the stake. */
export type Obstacle = "SUSPENDED" | "TOO_FEW_LEGS" | "MAX_ODDS";

export type Reason = {
  type: Obstacle | StakeInputErrors | TotalStakeErrors;
  /** Missing if only the sum of all stakes is too high. */
  betId?: string;
};

export type PricedSlip = {
  /** A single bet for each selection, and the combination as `BetIds.COMBO`. Also bets without a stake. */
  bets: Readonly<Record<string, PricedBet>>;
  combo: Combination;
  /** The bets with a stake, in the order in which the stakes were entered. */
  staked: readonly PricedBet[];
  /** The bets of `staked` that a press would place. */
  placed: readonly PricedBet[];
  /** The total stake and payout of `placed`, in dollars. */
  stake: number;
  payout: number;
  totalStakeErrors: readonly TotalStakeErrors[];
  /** The bets with price changes that the user has to accept first. */
  toReview: readonly PricedBet[];
  /** What the button does. "checkOutcome" checks whether bets with an unknown outcome were placed, before they can be placed again. */
  action: "place" | "checkOutcome" | "review" | "wait" | "nothing";
  /** The first reason why a bet can't be placed. Missing during a placement. */
  reason?: Reason;
  /** Identifies what a press would do. Includes only agreed odds, because current ones change all the time. */
  terms: string;
};
