import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { type EntryRule, hasEntryRules } from "../entryRules/entryRules";
import { isJudged, type Question } from "./judgement";
import { type BetSlipPick, isSamePick, type PickId, type ValidationData } from "./picks";
import { getEntryRules } from "./useEntryRules";

/** What a press on a player or his line means for the slip: he fits, or why not. */
export type Verdict =
  | "fits"
  /** Nobody can tell what fits. */
  | "rules unknown"
  | "lineup full"
  /** The lineup has enough lines of that type. */
  | "type full"
  | "picked in another game";

type Slip = { betslip: readonly BetSlipPick[]; validationData: ValidationData; judged?: Question };

/** From the type that raises an entry's multiplier most to the one that lowers it most. */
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

const findOwn = ({ betslip }: Slip, id: PickId) => betslip.find((pick) => isSamePick(pick, id));
const isPicked = ({ betslip }: Slip, { player }: PickId) => betslip.some((pick) => pick.player.id === player.id);

/** Whether there is room for a line of that type, in place of the one that the player already has there. */
function hasRoom(type: ProjectionType, replaced: ProjectionType | undefined, slip: Slip, rules: EntryRule[]) {
  if (replaced === type) return true;
  const { canAddPickOfType, maxAllowedPicksForType, canMakeAdditionalPick } = getEntryRules(
    slip.betslip.length,
    rules,
    slip.validationData,
  );
  const isBelowMost =
    slip.betslip.filter(({ projection }) => projection.type === type).length < maxAllowedPicksForType(type);
  if (replaced && isLower(type, replaced) && isBelowMost) return true;
  // What the service left room for was another lineup.
  return isJudged(slip, {}) ? canAddPickOfType(type) : isBelowMost && (!!replaced || canMakeAdditionalPick);
}

/** For a press on More or Less. */
export function judgePick(pick: BetSlipPick, slip: Slip, rules: EntryRule[]): Verdict {
  if (!hasEntryRules(rules)) return "rules unknown";
  const { type } = pick.projection;
  const own = findOwn(slip, pick);
  if (!hasRoom(type, own?.projection.type, slip, rules)) return type === "REGULAR" ? "lineup full" : "type full";
  return !own && isPicked(slip, pick) ? "picked in another game" : "fits";
}

/** For a press that opens a player's card, where his line is yet to be chosen. */
export function judgePlayer(id: PickId, slip: Slip, rules: EntryRule[]): Verdict {
  if (findOwn(slip, id)) return "fits";
  if (!hasEntryRules(rules)) return "rules unknown";
  if (!getEntryRules(slip.betslip.length, rules, slip.validationData).canMakeAdditionalPick) return "lineup full";
  return isPicked(slip, id) ? "picked in another game" : "fits";
}
