import { toCents } from "../wallets.ts";
import { findEvent, isUpcomingOrLive, linesOf, playersOf } from "./events.ts";
import { type Line, lineValueOf } from "./lines.ts";
import { dynamicMultipliersTable, groupPrizeMultipliers, perfectMultipliers } from "./multipliers.ts";
import {
  aBoostedMultiplier,
  aDynamicMultiplier,
  anEntryRule,
  anError,
  aRemainingCount,
  atMost,
  aValidation,
  type PicksEvent,
} from "./records.ts";
import type {
  ApiError,
  BoostedMultiplier,
  Currency,
  DynamicMultiplier,
  EntryRulesOutput,
  EntryValidationOutput,
  PickInput,
  Player,
  ProjectionType,
} from "./schema.ts";

const maxPicksPerEntry = 6;

const maxPicksByType: [ProjectionType, number][] = [
  ["REGULAR", maxPicksPerEntry],
  ["SPECIAL", 2],
  ["FREE_PICK", 1],
  ["BOOSTED", 1],
  ["MINI_BOOSTED", 2],
  ["SUPER_BOOSTED", 1],
  ["EDGE_1", 3],
  ["EDGE_2", 2],
  ["ANCHOR", 1],
];

const aRule = (rule: Pick<EntryRulesOutput, "id" | "name" | "description" | "gameMode" | "gameType">) => ({
  ...anEntryRule(),
  minNumberOfPicks: rule.gameMode === "DYNAMIC" ? 3 : 2,
  maxNumberOfPicks: maxPicksPerEntry,
  maxNumberOfPicksForType: maxPicksByType
    // Dynamic play has no anchors.
    .map(([type, maxPicks]) => atMost(type, type === "ANCHOR" && rule.gameMode === "DYNAMIC" ? 0 : maxPicks)),
  ...rule,
});

const dynamicPlay = aRule({
  id: "rule-dynamic",
  name: "Dynamic Play",
  description: "Win even if you miss a pick",
  gameMode: "DYNAMIC",
  gameType: "HOUSE",
});
const perfectPlay = aRule({
  id: "rule-perfect",
  name: "Perfect Play",
  description: "Every pick must be right",
  gameMode: "PERFECT",
  gameType: "HOUSE",
});
const groupPlay = aRule({
  id: "rule-group",
  name: "Perfect Group Play",
  description: "Play against others for first place",
  gameMode: "PERFECT",
  gameType: "P2P",
});

export const entryRules: EntryRulesOutput[] = [dynamicPlay, perfectPlay, groupPlay];

/** States that only allow players to play against each other. */
const groupPlayStates = new Set(["AZ", "CA", "FL", "MA", "MI", "NY"]);

export const rulesOfState = (state: string | undefined) =>
  state && groupPlayStates.has(state) ? [groupPlay] : [dynamicPlay, perfectPlay];

const boostedTypes = new Set<ProjectionType | null | undefined>(["BOOSTED", "MINI_BOOSTED", "SUPER_BOOSTED"]);
/** Easier lines pay less: each of them multiplies the payout by its factor. */
const factorsOfEasyLines: Partial<Record<ProjectionType, number>> = { EDGE_1: 0.9, EDGE_2: 0.8, ANCHOR: 0.6 };
/**
 * An edge combo is a pair of teammates with the same pick on the same statistic. They tend to win or lose together, so each combo
 * lowers the payout.
 */
const edgeComboFactor = 0.9;
const maxBoostedPicks = 4;

/** Rounds to quarters. */
const toQuarter = (multiplier: number) => Math.max(0.25, Math.round(multiplier * 4) / 4);

export const calculatePayout = (amount: number, multiplier: number) => Math.round(toCents(amount) * multiplier) / 100;

/** How many picks an entry has without the void ones, and how many of them are right or on boosted lines. */
type PickCounts = { numberOfPicks: number; winningPicks: number; boostedPicks: number };

export type PayoutRequest = {
  amount: number;
  currency: Currency;
  rule: EntryRulesOutput;
  /** The type of each pick's line. */
  types: ProjectionType[];
  /** The two players' ids of each edge combo. */
  edgeCombos: string[][];
};

/** Returns all multipliers of an entry, including those for fewer picks, which apply if some are void. */
export function getMultipliers({ amount, currency, rule, types, edgeCombos }: PayoutRequest) {
  const isDynamic = rule.gameMode === "DYNAMIC";
  const factorOfLines = types.reduce((product, type) => product * (factorsOfEasyLines[type] ?? 1), 1);
  const factor = factorOfLines * edgeComboFactor ** edgeCombos.length;
  const adjust = (multiplier: number) => {
    const adjusted = factor === 1 ? multiplier : toQuarter(multiplier * factor);
    // A stake in the promotional currency isn't paid back, so every multiplier is lower by one.
    return currency === "FRE" ? Math.max(0, adjusted - 1) : adjusted;
  };

  const perfectMultiplierFor = (numberOfPicks: number) => adjust(perfectMultipliers[numberOfPicks] ?? 0);

  const dynamicMultipliers: DynamicMultiplier[] = [];
  if (isDynamic)
    for (const [numberOfPicks, multipliers] of Object.entries(dynamicMultipliersTable))
      for (const [winningPicks, baseMultiplier] of Object.entries(multipliers)) {
        const multiplier = adjust(baseMultiplier);
        const payout = calculatePayout(amount, multiplier);
        dynamicMultipliers.push(aDynamicMultiplier(Number(numberOfPicks), Number(winningPicks), multiplier, payout));
      }

  // They apply if all picks are right.
  const boostedMultipliers: BoostedMultiplier[] = [];
  for (let numberOfPicks = 2; numberOfPicks <= maxPicksPerEntry; numberOfPicks += 1) {
    const baseMultiplier = isDynamic
      ? dynamicMultipliersTable[numberOfPicks]?.[numberOfPicks]
      : perfectMultipliers[numberOfPicks];
    for (let boostedPicks = 1; boostedPicks <= Math.min(numberOfPicks, maxBoostedPicks); boostedPicks += 1) {
      const boost = 1 + boostedPicks / 6; // each boosted pick adds a sixth
      const multiplier = adjust(toQuarter((baseMultiplier ?? 0) * boost));
      const payout = calculatePayout(amount, multiplier);
      boostedMultipliers.push(aBoostedMultiplier(numberOfPicks, boostedPicks, multiplier, payout));
    }
  }

  /** Returns 0 if too few picks are right. */
  const multiplierFor = ({ numberOfPicks, winningPicks, boostedPicks }: PickCounts) => {
    const isPerfect = numberOfPicks === winningPicks;
    if (isPerfect && boostedPicks) {
      const boosted = boostedMultipliers.find(
        (row) => row.numberOfPicks === numberOfPicks && row.numberOfBoostedPicks === boostedPicks,
      );
      return boosted?.multiplier ?? perfectMultiplierFor(numberOfPicks);
    }
    if (!isDynamic) return isPerfect ? perfectMultiplierFor(numberOfPicks) : 0;
    const dynamic = dynamicMultipliers.find(
      (row) => row.numberOfPicks === numberOfPicks && row.winningPicks === winningPicks,
    );
    return dynamic?.multiplier ?? 0;
  };

  const groupPrizeMultiplier = rule.gameType === "P2P" ? adjust(groupPrizeMultipliers[types.length] ?? 0) : null;
  return {
    dynamicMultipliers,
    boostedMultipliers,
    multiplierFor,
    perfectMultiplierFor,
    groupPrizeMultiplier,
  };
}

export const countBoosted = (types: readonly (ProjectionType | null | undefined)[]) =>
  types.filter((type) => boostedTypes.has(type)).length;

/** In dollars. */
const maxPrize = 10_000;
export const minAmount = 1;
const maxAmountPerEntry = 500;
const maxEdgeCombos = 2;

const error = (code: number, key: string, message: string, pairs: string[][] | null = null) =>
  anError({ code, key, message, type: pairs ? "RESTRICTION" : "VALIDATION", restrictedPlayerIdPairs: pairs });

/** A pick with its current event, player and line. */
type FoundPick = { input: PickInput; event?: PicksEvent; player?: Player; line?: Line };

export const findPicks = (picks: readonly PickInput[]): FoundPick[] =>
  picks.map((input) => {
    const event = findEvent(input.eventId);
    const player = event && playersOf(event).find(({ id }) => id === input.playerId);
    const line = player && linesOf(player).find(({ marketId }) => marketId === input.marketId);
    return { input, event, player, line };
  });

const nameOf = ({ player, input }: FoundPick) =>
  player ? `${player.firstName} ${player.lastName}` : `Player ${input.playerId}`;

function faultOfPick(pick: FoundPick): ApiError | undefined {
  const { input, event, line } = pick;
  const requested = input.projection;
  if (!event || !isUpcomingOrLive(event))
    return error(401, "INVALID_EVENT_STATUS", "This event no longer takes picks.");
  const requestedValue = lineValueOf({
    type: requested?.type ?? "REGULAR",
    value: requested?.value ?? null,
    nonRegularValue: requested?.nonRegularValue ?? null,
  });
  const isOptionOffered = line?.allowedOptions?.some(
    ({ outcome, marketOptionId }) =>
      outcome === input.outcome &&
      outcome === requested?.option?.outcome &&
      marketOptionId === requested.option.marketOptionId,
  );
  const isAsOffered =
    line?.marketStatus === "OPENED" &&
    line.type === requested?.type &&
    lineValueOf(line) === requestedValue &&
    isOptionOffered;
  if (!isAsOffered) return error(402, "INVALID_PROJECTION", `The projection of ${nameOf(pick)} has changed.`);
}

/**
 * Positions that play against the other team's scorers. An entry can't combine them with those scorers, because their
 * results depend on each other.
 */
const defenders: Partial<Record<string, { positions: string[]; sameOutcomeCode: number; otherOutcomeCode: number }>> = {
  MLB: { positions: ["SP", "RP"], sameOutcomeCode: 250, otherOutcomeCode: 251 },
  NHL: { positions: ["G"], sameOutcomeCode: 255, otherOutcomeCode: 256 },
};

const pairsOf = <Item>(items: readonly Item[]) =>
  items.flatMap((first, index) => items.slice(index + 1).map((second): [Item, Item] => [first, second]));

const idsOf = (pair: FoundPick[]) => pair.map(({ input }) => input.playerId ?? "");

function restrictionOf([first, second]: [FoundPick, FoundPick]): ApiError | undefined {
  if (!first.event || first.event !== second.event || first.input.teamId === second.input.teamId) return;
  const defender = defenders[first.event.league];
  const isDefender = ({ player }: FoundPick) => !!defender?.positions.includes(player?.position ?? "");
  if (!defender || isDefender(first) === isDefender(second)) return;
  const hasSameOutcome = first.input.outcome === second.input.outcome;
  const code = hasSameOutcome ? defender.sameOutcomeCode : defender.otherOutcomeCode;
  const message = `${nameOf(first)} and ${nameOf(second)} play against each other and can't be combined.`;
  return error(code, "RESTRICTED_COMBINATION", message, [idsOf([first, second])]);
}

const isEdgeCombo = ([first, second]: [FoundPick, FoundPick]) =>
  !!first.event &&
  first.event === second.event &&
  !!first.input.teamId &&
  first.input.teamId === second.input.teamId &&
  first.input.outcome === second.input.outcome &&
  first.line?.key === second.line?.key;

/** A scenario that adds errors or edge combos to the validation, or lowers the maximum amount. */
export type ValidationScenario =
  "none" | "restricted pair" | "restricted pairs" | "edge combo" | "too many edge combos" | "amount";

/** Returns the errors of a scenario. "edge combo" and "amount" have none: they change what `validate` calculates. */
function scenarioErrors(scenario: ValidationScenario, picks: FoundPick[]): ApiError[] {
  const last = picks.at(-1);
  const others = picks.slice(0, -1).reverse();
  if (!last || !others.length) return [];
  const restricted = (pairs: string[][]) => [
    error(250, "RESTRICTED_COMBINATION", `${nameOf(last)} can't be combined with your other picks.`, pairs),
  ];
  const pairs = others.map((other) => idsOf([other, last]));
  if (scenario === "restricted pair") return restricted(pairs.slice(0, 1));
  if (scenario === "restricted pairs") {
    // Two picks make only one pair. It is repeated the other way round, so that there are always several.
    const reversedPairs = pairs.map((pair) => pair.toReversed());
    return restricted(pairs.length > 1 ? pairs : [...pairs, ...reversedPairs]);
  }
  if (scenario === "too many edge combos") return [tooManyEdgeCombos];
  return [];
}

const tooManyEdgeCombos = error(
  260,
  "MAX_EDGE_COMBOS_NUMBER_SURPASSED",
  `An entry can hold at most ${maxEdgeCombos} edge combos.`,
);

type ValidationRequest = {
  rule: EntryRulesOutput;
  picks: readonly PickInput[];
  amount: number;
  currency: Currency;
  scenario?: ValidationScenario;
};

/** Returns what is wrong with the number of picks, in words for the user. */
function criteriaMessages(rule: EntryRulesOutput, isIncomplete: boolean, types: ProjectionType[]) {
  const messages: string[] = [];
  if (isIncomplete)
    messages.push(`Choose at least ${rule.minNumberOfPicks} players from ${rule.minNumberOfTeams} different teams.`);
  if (types.length > rule.maxNumberOfPicks) messages.push(`Choose at most ${rule.maxNumberOfPicks} players.`);
  for (const { type, maxPicks } of rule.maxNumberOfPicksForType ?? [])
    if (countType(types, type) > maxPicks) messages.push(`At most ${maxPicks} picks of type ${type} are allowed.`);
  return messages;
}

const countType = (types: ProjectionType[], type: ProjectionType) => types.filter((other) => other === type).length;

/** Returns how many more picks of each type the entry accepts. */
function remainingPicks(rule: EntryRulesOutput, types: ProjectionType[]) {
  const remainingInAll = Math.max(0, rule.maxNumberOfPicks - types.length);
  return (rule.maxNumberOfPicksForType ?? []).map(({ type, maxPicks }) => {
    const remainingOfType = Math.max(0, maxPicks - countType(types, type));
    return aRemainingCount(type, Math.min(remainingInAll, remainingOfType));
  });
}

/** Returns the highest amount in dollars whose payout isn't above the maximum, in steps of $5. */
const maxAmountFor = (multiplier: number) =>
  Math.min(maxAmountPerEntry, Math.floor(maxPrize / Math.max(multiplier, 1) / 5) * 5);

/** Validates picks and amount under one rule. An amount of 0 means that none has been chosen. */
export function validate({
  rule,
  picks: inputs,
  amount,
  currency,
  scenario = "none",
}: ValidationRequest): EntryValidationOutput {
  const picks = findPicks(inputs);
  const types = inputs.map(({ projection }) => projection?.type ?? "REGULAR");
  const pairs = pairsOf(picks);
  const edgePairs = pairs.filter((pair) => isEdgeCombo(pair) || (scenario === "edge combo" && pair === pairs.at(-1)));
  const edgeCombos = edgePairs.map(idsOf);

  const multipliers = getMultipliers({ amount, currency, rule, types, edgeCombos });
  const boostedPicks = countBoosted(types);
  const highestMultiplier = multipliers.multiplierFor({
    numberOfPicks: types.length,
    winningPicks: types.length,
    boostedPicks,
  });
  const maxAmount = scenario === "amount" ? 2 : maxAmountFor(highestMultiplier);

  const teamCount = new Set(inputs.map(({ teamId, playerId }) => teamId ?? playerId)).size;
  const isIncomplete = picks.length < rule.minNumberOfPicks || teamCount < rule.minNumberOfTeams;
  const errors = [
    ...criteriaMessages(rule, isIncomplete, types).map((message) => error(101, "INVALID_CRITERIA", message)),
    ...picks.map(faultOfPick).filter((fault) => fault !== undefined),
    ...pairs.map(restrictionOf).filter((restriction) => restriction !== undefined),
  ];
  if (edgeCombos.length > maxEdgeCombos) errors.push(tooManyEdgeCombos);
  errors.push(...scenarioErrors(scenario, picks));
  if (amount > maxAmount || (amount > 0 && amount < minAmount))
    errors.push(error(102, "INVALID_AMOUNT", `Choose an amount from $${minAmount} to $${maxAmount}.`));

  const isPerfectPlay = rule.gameMode === "PERFECT";
  return {
    ...aValidation(),
    entryRulesId: rule.id,
    currency,
    amount,
    status: !errors.length ? "SUCCESS" : isIncomplete ? "INCOMPLETE" : "ERROR",
    gameMode: rule.gameMode,
    toWin: calculatePayout(amount, highestMultiplier),
    p2pGuaranteedPrize: multipliers.groupPrizeMultiplier,
    perfectRegularMultiplier: isPerfectPlay ? multipliers.perfectMultiplierFor(types.length) : null,
    perfectBoostedMultiplier: isPerfectPlay && boostedPicks ? highestMultiplier : null,
    dynamicMultipliers: multipliers.dynamicMultipliers,
    boostedMultipliers: multipliers.boostedMultipliers,
    minAmount,
    maxAmount,
    minNumberOfTeams: rule.minNumberOfTeams,
    minNumberOfPicks: rule.minNumberOfPicks,
    maxNumberOfPicks: rule.maxNumberOfPicks,
    maxNumberOfPicksForType: rule.maxNumberOfPicksForType ?? [],
    remaining: remainingPicks(rule, types),
    errors,
    edgeCombos,
  };
}
