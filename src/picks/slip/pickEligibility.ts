import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { type EntryRule, hasEntryRules } from "../entryRules/entryRules";
import { type BetSlipPick, isSamePick, type PickId, type ValidationData } from "./picks";
import { getEntryRules } from "./useEntryRules";
import { ANY_STAKE, isValidationCurrent, type ValidatedLineup } from "./validationState";

/** Whether a player or line can be added to the slip, or why not. */
export type PickEligibility =
  | "fits"
  /** The entry rules haven't loaded. */
  | "rules unknown"
  | "lineup full"
  /** The lineup can't take more lines of this type. */
  | "type full"
  | "picked in another game";

type Slip = ValidatedLineup & { validationData: ValidationData };

/** From the type that raises the multiplier most to the one that lowers it most. */
const typesByMultiplier: ProjectionType[] = [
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

const lowersMultiplier = (newType: ProjectionType, replacedType: ProjectionType) =>
  typesByMultiplier.indexOf(newType) > typesByMultiplier.indexOf(replacedType);

const findExistingPick = ({ betslip }: Slip, id: PickId) => betslip.find((pick) => isSamePick(pick, id));
const isPickedInAnyGame = ({ betslip }: Slip, { player }: PickId) =>
  betslip.some((pick) => pick.player.id === player.id);

/** Whether the slip has room for a line of this type. `replacedType` is that of the player's line on the slip, if there is one. */
function hasRoom(type: ProjectionType, replacedType: ProjectionType | undefined, slip: Slip, rules: EntryRule[]) {
  if (replacedType === type) return true;
  const { remainingPicksForType, maxAllowedPicksForType, canMakeAdditionalPick } = getEntryRules(
    slip.betslip.length,
    rules,
    slip.validationData,
  );
  const countOfType = slip.betslip.filter(({ projection }) => projection.type === type).length;
  const isBelowMax = countOfType < maxAllowedPicksForType(type);
  // The lineup gets no larger and its multiplier falls, so the service's remaining counts don't matter.
  if (replacedType && lowersMultiplier(type, replacedType) && isBelowMax) return true;
  // The service's remaining counts apply only to the lineup that it has validated, but to any stake.
  const remainingPicks = isValidationCurrent(slip, ANY_STAKE) ? remainingPicksForType(type) : undefined;
  if (remainingPicks !== undefined) return remainingPicks > 0;
  return isBelowMax && (!!replacedType || canMakeAdditionalPick);
}

/** Checks a press on More or Less. */
export function getPickEligibility(pick: BetSlipPick, slip: Slip, rules: EntryRule[]): PickEligibility {
  if (!hasEntryRules(rules)) return "rules unknown";
  const { type } = pick.projection;
  const existingPick = findExistingPick(slip, pick);
  if (!hasRoom(type, existingPick?.projection.type, slip, rules)) {
    // For all but regular lines, the user is told which type has reached its limit, even if the whole lineup is full, too.
    return type === "REGULAR" ? "lineup full" : "type full";
  }
  return !existingPick && isPickedInAnyGame(slip, pick) ? "picked in another game" : "fits";
}

/** Checks a press that opens a player's card, where the user has yet to choose a line. */
export function getPlayerEligibility(id: PickId, slip: Slip, rules: EntryRule[]): PickEligibility {
  if (findExistingPick(slip, id)) return "fits";
  if (!hasEntryRules(rules)) return "rules unknown";
  if (!getEntryRules(slip.betslip.length, rules, slip.validationData).canMakeAdditionalPick) return "lineup full";
  return isPickedInAnyGame(slip, id) ? "picked in another game" : "fits";
}
