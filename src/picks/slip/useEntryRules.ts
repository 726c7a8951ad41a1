import { useMemo } from "react";
import type { GameMode, ProjectionType } from "../../foundation/graphql/enumerations";
import { type EntryRule, useAllEntryRules } from "../entryRules/entryRules";
import type { MaxPicksPerTypeFragment, RemainingPicksForTypeFragment } from "../graphql/documents";
import { getMaxPicksForPerfectPlay } from "./gameModes";
import { useBetslipStore } from "./pickSlipStore";
import type { EntryValidationResult, ValidationData } from "./picks";

type MaxPicks = Omit<MaxPicksPerTypeFragment, "__typename">;
type RemainingPicks = Omit<RemainingPicksForTypeFragment, "__typename">;

/** Keeps the largest entry of each type. */
function keepLargest<Entry extends { type: ProjectionType }>(
  entries: readonly Entry[],
  sizeOf: (entry: Entry) => number,
) {
  const largest = new Map<ProjectionType, Entry>();
  for (const entry of entries) {
    const current = largest.get(entry.type);
    if (!current || sizeOf(entry) > sizeOf(current)) largest.set(entry.type, entry);
  }
  return [...largest.values()];
}

/** Returns one limit for each type. `getMaxPicksForType` then reads that of one type. */
const findMaxPicksForType = (limits: readonly MaxPicks[]) => keepLargest(limits, ({ maxPicks }) => maxPicks);
const findMaxRemainingPicksForType = (remainingPicks: readonly RemainingPicks[]) =>
  keepLargest(remainingPicks, ({ count }) => count);

const getMaxPicksForType = (limits: readonly MaxPicks[] | null | undefined, type: ProjectionType) =>
  limits?.find((limit) => limit.type === type)?.maxPicks ?? 0;

type LineupLimits = Partial<Record<"maxNumberOfPicks" | "minNumberOfTeams" | "minNumberOfPicks", number | null>>;

/** Combines the limits of both game modes, so that a lineup that fits one of them is allowed. */
function combineLimits(
  perfect: EntryValidationResult | undefined,
  dynamic: EntryValidationResult | undefined,
): LineupLimits {
  if (!perfect || !dynamic) return perfect ?? dynamic ?? {};
  // The operators' own limit. If it is above 1, it applies even where the service allows fewer picks.
  const maxInPerfectPlay = getMaxPicksForPerfectPlay();
  const getSmaller = (name: "minNumberOfTeams" | "minNumberOfPicks") => {
    const knownLimits = [perfect[name], dynamic[name]].filter((limit) => limit !== null);
    return knownLimits.length ? Math.min(...knownLimits) : null;
  };
  return {
    maxNumberOfPicks: Math.max(
      maxInPerfectPlay > 1 ? maxInPerfectPlay : (perfect.maxNumberOfPicks ?? 0),
      dynamic.maxNumberOfPicks ?? 0,
    ),
    minNumberOfTeams: getSmaller("minNumberOfTeams"),
    minNumberOfPicks: getSmaller("minNumberOfPicks"),
  };
}

/** Returns the lineup's limits: those of the latest validation or, before the first one, of the jurisdiction's entry rules. */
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

  const limits = findMaxPicksForType(rules.flatMap((rule) => rule.maxNumberOfPicksForType ?? []));
  const remainingPicks = findMaxRemainingPicksForType(validations.flatMap(({ remaining }) => remaining ?? []));
  const maxAllowedPicksForType = (type: ProjectionType) => getMaxPicksForType(limits, type);
  const remainingPicksForType = (type: ProjectionType) => remainingPicks.find((each) => each.type === type)?.count ?? 0;

  return {
    canMakeAdditionalPick: numberOfPicks < maxNumberOfPicks,
    canAddPickOfType: (type: ProjectionType) =>
      (validations.length ? remainingPicksForType(type) : maxAllowedPicksForType(type)) > 0,
    remainingPicksForType,
    maxAllowedPicksForType,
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
