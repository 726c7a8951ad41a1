import { BetTypes, type StakeInputErrors, type TotalStakeErrors } from "./vocabulary";

/** Reasons that don't depend on the stake. */
type Obstacle = "SUSPENDED" | "TOO_FEW_LEGS" | "MAX_ODDS";

export type Reason = {
  is: Obstacle | StakeInputErrors | TotalStakeErrors;
  /** Missing if only the sum of all stakes is too high. */
  betId?: string;
};

/** The part of `OfferedBet` that is needed here. Importing it would close a circle. */
type Bet = {
  id: string;
  betType: BetTypes;
  legs: readonly unknown[];
  isOpen: boolean;
  hasMaxOddsError: boolean;
  stakeInputError?: StakeInputErrors;
};

function findObstacle({ betType, legs, isOpen, hasMaxOddsError }: Bet): Obstacle | undefined {
  if (hasMaxOddsError) return "MAX_ODDS";
  if (betType === BetTypes.Single) return isOpen ? undefined : "SUSPENDED";
  // A combination with enough legs that isn't open is only waiting for its price.
  return legs.length < 2 ? "TOO_FEW_LEGS" : undefined;
}

type Slip = { staked: readonly Bet[]; placed: readonly Bet[]; totalStakeErrors: readonly TotalStakeErrors[] };

/**
 * Returns the first reason why a bet with a stake can't be placed. Wrong stakes come first because they block all bets, while
 * the other reasons only leave one out.
 */
export function findReason({ staked, placed, totalStakeErrors }: Slip): Reason | undefined {
  const reasons: { is?: Reason["is"]; betId?: string }[] = [
    ...placed.map(({ id, stakeInputError }) => ({ is: stakeInputError, betId: id })),
    ...totalStakeErrors.map((is) => ({ is })),
    ...staked.map((bet) => ({ is: findObstacle(bet), betId: bet.id })),
  ];
  return reasons.find((reason): reason is Reason => reason.is !== undefined);
}
