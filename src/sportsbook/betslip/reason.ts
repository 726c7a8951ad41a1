import { BetTypes, type StakeInputErrors, type TotalStakeErrors } from "./vocabulary";

/** What keeps a bet from being placed, whatever its stake is. */
type Obstacle = "SUSPENDED" | "TOO_FEW_LEGS" | "MAX_ODDS";

export type Reason = {
  is: Obstacle | StakeInputErrors | TotalStakeErrors;
  /** Absent where the stakes are only too high together. */
  betId?: string;
};

/** What of an `OfferedBet` it depends on. */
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
  // With enough legs, a combination that isn't open only waits for its price.
  return legs.length < 2 ? "TOO_FEW_LEGS" : undefined;
}

type Slip = { staked: readonly Bet[]; placed: readonly Bet[]; totalStakeErrors: readonly TotalStakeErrors[] };

/**
 * The first thing that keeps a bet with a stake from being placed. Wrong stakes come first: they hold back all bets, while
 * the other obstacles only leave a bet out.
 */
export function findReason({ staked, placed, totalStakeErrors }: Slip): Reason | undefined {
  const reasons: { is?: Reason["is"]; betId?: string }[] = [
    ...placed.map(({ id, stakeInputError }) => ({ is: stakeInputError, betId: id })),
    ...totalStakeErrors.map((is) => ({ is })),
    ...staked.map((bet) => ({ is: findObstacle(bet), betId: bet.id })),
  ];
  return reasons.find((reason): reason is Reason => reason.is !== undefined);
}
