import type { Currency, GameMode } from "../../foundation/graphql/enumerations";
import { toCents } from "../../foundation/money/money";
import { type BetSlipPick, type GameModeStake, getLineupKey, getSelectedGameModes } from "./picks";

export type Stake = { amount: number; currency: Currency };

/** What the service validates, for all game modes at once. `lineup` is a `getLineupKey`. */
export type ValidationRequest = Stake & { lineup: string };

/** The latest request, while it has no response. A late response still counts. */
export type PendingValidation = ValidationRequest & {
  /**
   * "pending": the user waits, and may be unable to change the lineup. "slow": still waiting, but the lineup can change.
   * "failed": the user sees an error and can retry.
   */
  state: "pending" | "slow" | "failed";
};

/** "missing": not requested yet. */
export type ValidationState = PendingValidation["state"] | "validated" | "missing";

export type SlipWithValidation = {
  betslip: readonly BetSlipPick[];
  plays: Record<GameMode, GameModeStake>;
  pendingValidation?: PendingValidation;
  /** The request that the latest response belongs to. */
  validatedRequest?: ValidationRequest;
};

/** The lineup, and which request its latest validation responds to. */
export type ValidatedLineup = Pick<SlipWithValidation, "betslip" | "validatedRequest">;

/** Returns the active game mode's stake, with which all game modes are validated. */
export function getStake({ plays }: Pick<SlipWithValidation, "plays">): Stake {
  const [gameMode] = getSelectedGameModes(plays);
  const { amount = 0, currency = "USD" } = gameMode ? plays[gameMode] : {};
  return { amount, currency };
}

export const isSameRequest = (one: ValidationRequest, other: ValidationRequest) =>
  one.lineup === other.lineup && one.currency === other.currency && toCents(one.amount) === toCents(other.amount);

/** Matches a validation with any stake. For the lineup's limits, which don't depend on it. */
export const ANY_STAKE: Partial<Stake> = {};

/** Whether a request is for the slip's current lineup and this stake. Missing parts of the stake aren't compared. */
const isCurrentRequest = (
  request: ValidationRequest | undefined,
  { betslip }: Pick<SlipWithValidation, "betslip">,
  stake: Partial<Stake>,
) => !!request && isSameRequest(request, { ...request, ...stake, lineup: getLineupKey(betslip) });

/**
 * Whether the latest response is for the current lineup and this stake. Pass only the parts of the stake that matter: the currency
 * for multipliers, and `ANY_STAKE` for the lineup's limits.
 */
export const isValidationCurrent = (slip: ValidatedLineup, stake: Partial<Stake>) =>
  isCurrentRequest(slip.validatedRequest, slip, stake);

/**
 * Returns the validation state of the lineup with a stake. If the same request is sent again, the user waits for it only while it is
 * "pending". Once it is slow or has failed, the earlier response counts.
 */
export function getValidationState(slip: SlipWithValidation, stake: Partial<Stake> = getStake(slip)): ValidationState {
  const state = isCurrentRequest(slip.pendingValidation, slip, stake) ? slip.pendingValidation?.state : undefined;
  if (state !== "pending" && isValidationCurrent(slip, stake)) return "validated";
  return state ?? "missing";
}
