import { useMemo } from "react";
import type { GameMode, ProjectionType } from "../../foundation/graphql/enumerations";
import { type EntryRule, useAllEntryRules } from "../entryRules/entryRules";
import { getMaxPicksForPerfectPlay } from "./gameModes";
import { useBetslipStore } from "./pickSlipStore";
import type { EntryValidationResult, ValidationData } from "./picks";

type Lists<Entry> = readonly (readonly Entry[] | null | undefined)[];

/** Returns the largest number for each type, or undefined if a list is missing: then the numbers are unknown. */
function findLargest<Entry extends { type: ProjectionType }>(lists: Lists<Entry>, sizeOf: (entry: Entry) => number) {
  if (!lists.length || !lists.every(Boolean)) return undefined;
  const largest = new Map<ProjectionType, number>();
  for (const entry of lists.flatMap((list) => list ?? [])) {
    largest.set(entry.type, Math.max(largest.get(entry.type) ?? 0, sizeOf(entry)));
  }
  return largest;
}

type LineupLimits = Partial<Record<"maxNumberOfPicks" | "minNumberOfTeams" | "minNumberOfPicks", number | null>>;

/** Combines the limits of both game modes, so that a lineup that fits one of them is allowed. */
function combineLimits(
  perfect: EntryValidationResult | undefined,
  dynamic: EntryValidationResult | undefined,
): LineupLimits {
  if (!perfect || !dynamic) return perfect ?? dynamic ?? {};
  // The operators' own limit. If it is above 1, it applies even where the service allows fewer picks.
  const maxInPerfectPlay = getMaxPicksForPerfectPlay();
  const combine = (limits: (number | null)[], choose: (...numbers: number[]) => number) => {
    const knownLimits = limits.filter((limit) => limit !== null);
    return knownLimits.length ? choose(...knownLimits) : null;
  };
  return {
    maxNumberOfPicks: combine(
      [maxInPerfectPlay > 1 ? maxInPerfectPlay : perfect.maxNumberOfPicks, dynamic.maxNumberOfPicks],
      Math.max,
    ),
    minNumberOfTeams: combine([perfect.minNumberOfTeams, dynamic.minNumberOfTeams], Math.min),
    minNumberOfPicks: combine([perfect.minNumberOfPicks, dynamic.minNumberOfPicks], Math.min),
  };
}

/** The limits of the latest validation replace those of the jurisdiction's entry rules, except in `maxAllowedPicksForType`. */
export function getEntryRules(
  numberOfPicks: number,
  allEntryRules: EntryRule[],
  { PERFECT, DYNAMIC }: Pick<ValidationData, GameMode>,
) {
  // If only one game mode is offered, its rule counts for both.
  const ruleOf = (mode: GameMode) => allEntryRules.find(({ gameMode }) => gameMode === mode) ?? allEntryRules[0];
  const rules = [ruleOf("PERFECT"), ruleOf("DYNAMIC")].filter((rule) => rule !== undefined);
  const validations = [PERFECT.betValidation, DYNAMIC.betValidation].filter((validation) => validation !== undefined);
  const validatedLimits = combineLimits(PERFECT.betValidation, DYNAMIC.betValidation);
  const maxNumberOfPicks =
    validatedLimits.maxNumberOfPicks ?? Math.max(0, ...rules.map((rule) => rule.maxNumberOfPicks));

  const maxPicks = findLargest(
    rules.map((rule) => rule.maxNumberOfPicksForType),
    (limit) => limit.maxPicks,
  );
  const remainingPicks = findLargest(
    validations.map(({ remaining }) => remaining),
    ({ count }) => count,
  );
  return {
    canMakeAdditionalPick: numberOfPicks < maxNumberOfPicks,
    /** How many more lines of a type the validated lineup can take. Undefined if the service hasn't said so. */
    remainingPicksForType: (type: ProjectionType) => remainingPicks && (remainingPicks.get(type) ?? 0),
    /** Without limits in the rules, only the service limits the lineup. */
    maxAllowedPicksForType: (type: ProjectionType) => (maxPicks ? (maxPicks.get(type) ?? 0) : Number.POSITIVE_INFINITY),
    maxNumberOfPicks,
    minNumberOfTeams: validatedLimits.minNumberOfTeams ?? Math.min(...rules.map((rule) => rule.minNumberOfTeams)),
    minNumberOfPicks: validatedLimits.minNumberOfPicks ?? Math.min(...rules.map((rule) => rule.minNumberOfPicks)),
    allEntryRules,
    gameTypes: allEntryRules.map(({ gameType }) => gameType),
  };
}

export function useEntryRules() {
  const numberOfPicks = useBetslipStore(({ betslip }) => betslip.length);
  const validationData = useBetslipStore((state) => state.validationData);
  const allEntryRules = useAllEntryRules();
  return useMemo(
    () => getEntryRules(numberOfPicks, allEntryRules, validationData),
    [numberOfPicks, allEntryRules, validationData],
  );
}
