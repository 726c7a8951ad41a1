import type { BetSlipSelection } from "./slip";
import type { BetTypes, ComboBetTypes, StakeInputErrors, TotalStakeErrors } from "./vocabulary";

export type Odds = {
  /** The current decimal odds. 0 as long as they are unknown. */
  odds: number;
  /** The odds that the user last agreed to. */
  agreedOdds: number;
};

/** An event's selections in the combination. If there are several, they have common odds. */
export type EventGroup = Odds & {
  /** The key of the group's odds in the state: of an option, or of `sgpPrices` if there are several selections. */
  priceKey: string;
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

/** A bet at the current odds. For a stake in Kivo Bucks, which isn't paid back, `payout` is less than stake times odds. */
export type PricedBet = Odds & {
  id: string;
  betType: BetTypes;
  /** In the order in which the request lists them. */
  legs: readonly Leg[];
  /** In dollars. 0 if none was entered. */
  stake: number;
  isKivoBucks: boolean;
  payout: number;
  /** Whether a single bet's selection is suspended. A combination leaves out its suspended selections instead. */
  isSuspended: boolean;
  /** Whether there are enough open legs with known odds. A single bet on a settled option is neither open nor suspended. */
  isOpen: boolean;
  hasMaxOddsError: boolean;
  stakeInputError?: StakeInputErrors;
  /** What the user reads about `stakeInputError`. */
  stakeErrorMessage?: string;
  /** Whether the user has to accept changed odds first. */
  needsReview: boolean;
};

export type Combination = PricedBet & {
  type: ComboBetTypes;
  /** The keys are event ids. */
  groups: ReadonlyMap<string, EventGroup>;
  /** The ids of the selections in `groups` as one text, by which a change of them is noticed. */
  selectionsKey: string;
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
  stakedBets: readonly PricedBet[];
  /** The open bets with a stake and allowed odds. A press on the button sends all of them or none. */
  placeableBets: readonly PricedBet[];
  /** The sums of `placeableBets`, in dollars. */
  totalStake: number;
  totalPayout: number;
  totalStakeErrors: readonly TotalStakeErrors[];
  /** The messages about the user's own limits that `totalStake` exceeds. */
  limitMessages: readonly string[];
  /** The bets with changed odds, which the user has to accept first. */
  betsToReview: readonly PricedBet[];
  /** What the button does. "checkOutcome" checks whether bets with an unknown outcome were placed, before they can be placed again. */
  action: "place" | "checkOutcome" | "review" | "wait" | "nothing";
  /** The first reason why a bet can't be placed. */
  reason?: Reason;
  /**
   * Changes whenever a press on the button would do something else. Contains the agreed odds, but not the current ones, because
   * those change all the time.
   */
  actionKey: string;
};
