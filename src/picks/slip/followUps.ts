import { logger } from "../../foundation/logging/logger";
import { type EdgeCombo, getFirstNotAcceptedEdgeCombo } from "./edgeCombos";
import { type BetSlipPick, type EntryValidationResult, isSamePick, type PickId } from "./picks";
import {
  containsRestrictionErrors,
  getExceedsMaxEdgeCombosErrorMsg,
  getInvalidPicksError,
  getRestrictedCombinationErrorMsg,
} from "./validations";

type Pair = [BetSlipPick, BetSlipPick];

/** What may follow the validation of a lineup: something to ask or tell the user, or an edge combo to accept for them. */
export type FollowUp =
  | { type: "accept edge combo"; edgeCombo: EdgeCombo }
  | { type: "ask about edge combo"; edgeCombo: EdgeCombo; picks: Pair }
  /** The earlier pick comes first, then the one that conflicts with it. */
  | { type: "ask about restricted pair"; picks: Pair; errorCode: number | null; message: string }
  | { type: "reject restricted picks"; message: string; newPick?: BetSlipPick }
  | { type: "reject edge combo"; message: string; newPick: BetSlipPick };

type Slip = {
  betslip: readonly BetSlipPick[];
  acceptedEdgeCombos: readonly EdgeCombo[];
  /** Whether the user's settings accept all edge combos without asking. */
  acceptsEdgeCombos: boolean;
  /** The pick that caused the validation. It may have left the slip since. */
  newPick?: PickId;
};

const findPicks = ({ betslip }: Slip, ids: readonly string[]) =>
  betslip.filter(({ player }) => ids.includes(player.id));

const findNewPick = ({ betslip, newPick }: Slip) => betslip.find((pick) => newPick && isSamePick(pick, newPick));

function getEdgeComboFollowUp({ edgeCombos }: EntryValidationResult, slip: Slip): FollowUp | undefined {
  const edgeCombo = getFirstNotAcceptedEdgeCombo(edgeCombos ?? [], slip.acceptedEdgeCombos);
  if (!edgeCombo) return undefined;
  if (slip.acceptsEdgeCombos) return { type: "accept edge combo", edgeCombo };
  const [first, second] = findPicks(slip, edgeCombo);
  return first && second && { type: "ask about edge combo", edgeCombo, picks: [first, second] };
}

function getRestrictionFollowUp({ errors }: EntryValidationResult, slip: Slip): FollowUp | undefined {
  const restrictions = (errors ?? []).filter(({ type }) => type === "RESTRICTION");
  const [{ restrictedPlayerIdPairs, code, message }] = restrictions;
  const [pair = [], ...otherPairs] = restrictedPlayerIdPairs ?? [];
  const newPick = findNewPick(slip);
  if (pair.length < 2 || otherPairs.length) {
    logger.warn(
      "[Betslip-Restrictions]",
      "Restricted combination error with multiple restrictions!? Falling back to old stilling.",
      restrictions,
    );
    return { type: "reject restricted picks", message: getRestrictedCombinationErrorMsg(restrictions), newPick };
  }
  const restrictedPicks = findPicks(slip, pair);
  // The new pick comes last, wherever it is in the slip.
  const [first, second] = [
    ...restrictedPicks.filter((pick) => pick !== newPick),
    ...restrictedPicks.filter((pick) => pick === newPick),
  ];
  if (!first || !second) {
    logger.warn("[Betslip-Restrictions]", "Restricted combination error, but players not found in betslip.", errors);
    return undefined;
  }
  return { type: "ask about restricted pair", picks: [first, second], errorCode: code, message: message ?? "" };
}

export function findFollowUp(result: EntryValidationResult, slip: Slip): FollowUp | undefined {
  if (result.status === "SUCCESS") return getEdgeComboFollowUp(result, slip);
  if (containsRestrictionErrors(result)) return getRestrictionFollowUp(result, slip);
  const message = getExceedsMaxEdgeCombosErrorMsg(result);
  const newPick = findNewPick(slip);
  if (message) return newPick && { type: "reject edge combo", message, newPick };
  // Outdated picks are refreshed before the user is asked anything.
  if (getInvalidPicksError(result)) return undefined;
  // The user can correct all other errors, like too few picks. The lineup may already contain an edge combo.
  return getEdgeComboFollowUp(result, slip);
}
