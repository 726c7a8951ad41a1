import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { type EntryRule, hasEntryRules } from "../entryRules/entryRules";
import { type BetSlipPick, isSamePick, type PickId, type ValidationData } from "./picks";
import { getEntryRules } from "./useEntryRules";
import { isValidationCurrent, type ValidationRequest } from "./validationState";

/** Whether a player or line can be added to the slip, or why not. */
export type PickEligibility =
  | "fits"
  /** The entry rules haven't loaded. */
  | "rules unknown"
  | "lineup full"
  /** The lineup can't take more lines of this type. */
  | "type full"
  | "picked in another game";

type Slip = { betslip: readonly BetSlipPick[]; validationData: ValidationData; judged?: ValidationRequest };

/** Ordered by the effect on the multiplier, highest first. */
const ranking: ProjectionType[] = [
  "SUPER_BOOSTED",
  "BOOSTED",
  "MINI_BOOSTED",
  "REGULAR",
  "SPECIAL",
  "FREE_PICK",
  "EDGE_1",
  "EDGE_2",
  "ANCHOR",
];

const isLower = (type: ProjectionType, other: ProjectionType) => ranking.indexOf(type) > ranking.indexOf(other);

const findExistingPick = ({ betslip }: Slip, id: PickId) => betslip.find((pick) => isSamePick(pick, id));
const isPicked = ({ betslip }: Slip, { player }: PickId) => betslip.some((pick) => pick.player.id === player.id);

/** Whether a line of this type fits, replacing the one that the slip already holds on the player. */
function hasRoom(type: ProjectionType, replaced: ProjectionType | undefined, slip: Slip, rules: EntryRule[]) {
  if (replaced === type) return true;
  const { canAddPickOfType, maxAllowedPicksForType, canMakeAdditionalPick } = getEntryRules(
    slip.betslip.length,
    rules,
    slip.validationData,
  );
  const isBelowMax =
    slip.betslip.filter(({ projection }) => projection.type === type).length < maxAllowedPicksForType(type);
  if (replaced && isLower(type, replaced) && isBelowMax) return true;
  // Remaining counts from the service apply only to the lineup that it validated.
  return isValidationCurrent(slip, {}) ? canAddPickOfType(type) : isBelowMax && (!!replaced || canMakeAdditionalPick);
}

/** Checks a press on More or Less. */
export function getPickEligibility(pick: BetSlipPick, slip: Slip, rules: EntryRule[]): PickEligibility {
  if (!hasEntryRules(rules)) return "rules unknown";
  const { type } = pick.projection;
  const existingPick = findExistingPick(slip, pick);
  if (!hasRoom(type, existingPick?.projection.type, slip, rules))
    return type === "REGULAR" ? "lineup full" : "type full";
  return !existingPick && isPicked(slip, pick) ? "picked in another game" : "fits";
}

/** Checks a press that opens a player's card, where the user has yet to choose a line. */
export function getPlayerEligibility(id: PickId, slip: Slip, rules: EntryRule[]): PickEligibility {
  if (findExistingPick(slip, id)) return "fits";
  if (!hasEntryRules(rules)) return "rules unknown";
  if (!getEntryRules(slip.betslip.length, rules, slip.validationData).canMakeAdditionalPick) return "lineup full";
  return isPicked(slip, id) ? "picked in another game" : "fits";
}
