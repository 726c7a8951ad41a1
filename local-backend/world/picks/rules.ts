import { toCents } from "../wallets.ts";
import { findEvent, isUpcoming, linesOf, playersOf } from "./events.ts";
import { type Line, lineOf } from "./lines.ts";
import {
  aBoostedMultiplier,
  aDynamicMultiplier,
  anEntryRule,
  anError,
  atMost,
  aValidation,
  type PicksEvent,
  roomFor,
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

const mostPicks = 6;

const maxPicksByType: [ProjectionType, number][] = [
  ["REGULAR", mostPicks],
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
  maxNumberOfPicks: mostPicks,
  maxNumberOfPicksForType: maxPicksByType
    // Dynamic play has no anchors.
    .map(([type, maxPicks]) => atMost(type, type === "ANCHOR" && rule.gameMode === "DYNAMIC" ? 0 : maxPicks)),
  ...rule,
});

const dynamicPlay = aRule({
  id: "rule-dynamic",
  name: "Dynamic Play",
  description: "Win even when not every pick is right",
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
  description: "Play against others for the first place",
  gameMode: "PERFECT",
  gameType: "P2P",
});

export const entryRules: EntryRulesOutput[] = [dynamicPlay, perfectPlay, groupPlay];

/** States that only allow players to play against each other. */
const groupPlayStates = new Set(["AZ", "CA", "FL", "MA", "MI", "NY"]);

export const rulesOfState = (state: string | undefined) =>
  state && groupPlayStates.has(state) ? [groupPlay] : [dynamicPlay, perfectPlay];

/** Multipliers if every pick is right, by the number of picks. */
const perfectMultipliers: Record<number, number> = { 1: 1, 2: 3, 3: 6, 4: 10, 5: 20, 6: 35 };
/** The guaranteed multiplier for first place in a group, by the number of picks. */
const groupPrizes: Record<number, number> = { 2: 2, 3: 3, 4: 4, 5: 5, 6: 6 };
const dynamicTable: [numberOfPicks: number, winningPicks: number, multiplier: number][] = [
  [2, 2, 2],
  [3, 2, 1],
  [3, 3, 3],
  [4, 3, 1.5],
  [4, 4, 6],
  [5, 3, 0.5],
  [5, 4, 2],
  [5, 5, 10],
  [6, 4, 0.5],
  [6, 5, 2.5],
  [6, 6, 25],
];

const boostedTypes = new Set<ProjectionType | null | undefined>(["BOOSTED", "MINI_BOOSTED", "SUPER_BOOSTED"]);
/** Easier lines pay less. */
const easeOfType: Partial<Record<ProjectionType, number>> = { EDGE_1: 0.9, EDGE_2: 0.8, ANCHOR: 0.6 };
const easeOfEdgeCombo = 0.9;
const mostBoosted = 4;

/** Rounds to quarters. */
const toQuarter = (multiplier: number) => Math.max(0.25, Math.round(multiplier * 4) / 4);
export const pays = (amount: number, multiplier: number) => Math.round(toCents(amount) * multiplier) / 100;

export type Terms = {
  amount: number;
  currency: Currency;
  rule: EntryRulesOutput;
  types: ProjectionType[];
  edgeCombos: string[][];
};

/** Returns all multipliers of an entry, including those for fewer picks, which apply if some are void. */
export function termsOf({ amount, currency, rule, types, edgeCombos }: Terms) {
  const ease =
    types.reduce((product, type) => product * (easeOfType[type] ?? 1), 1) * easeOfEdgeCombo ** edgeCombos.length;
  // With the promotional currency every multiplier is lower by one.
  const adjusted = (multiplier: number) => {
    const eased = ease === 1 ? multiplier : toQuarter(multiplier * ease);
    return currency === "FRE" ? Math.max(0, eased - 1) : eased;
  };
  const boosted = (multiplier: number, count: number) => adjusted(toQuarter(multiplier * (1 + count / 6)));
  const isDynamic = rule.gameMode === "DYNAMIC";
  const counts = Object.keys(perfectMultipliers).map(Number);
  const full = (count: number) =>
    isDynamic
      ? dynamicTable.find(([picks, winning]) => picks === count && winning === count)?.[2]
      : perfectMultipliers[count];

  const perfect = (count: number) => adjusted(perfectMultipliers[count] ?? 0);
  const dynamicMultipliers: DynamicMultiplier[] = isDynamic
    ? dynamicTable.map(([numberOfPicks, winningPicks, base]) => {
        const multiplier = adjusted(base);
        return aDynamicMultiplier(numberOfPicks, winningPicks, multiplier, pays(amount, multiplier));
      })
    : [];
  const boostedMultipliers: BoostedMultiplier[] = counts.flatMap((numberOfPicks) => {
    const base = full(numberOfPicks);
    if (!base || numberOfPicks < 2) return [];
    return Array.from({ length: Math.min(numberOfPicks, mostBoosted) }, (_, index) => {
      const multiplier = boosted(base, index + 1);
      return aBoostedMultiplier(numberOfPicks, index + 1, multiplier, pays(amount, multiplier));
    });
  });
  const boostedFor = (numberOfPicks: number, numberOfBoostedPicks: number) =>
    boostedMultipliers.find(
      (row) => row.numberOfPicks === numberOfPicks && row.numberOfBoostedPicks === numberOfBoostedPicks,
    );
  /** Returns 0 if too few picks are right. */
  const multiplierFor = (numberOfPicks: number, winningPicks: number, boostedPicks: number) => {
    if (numberOfPicks === winningPicks && boostedPicks)
      return boostedFor(numberOfPicks, boostedPicks)?.multiplier ?? perfect(numberOfPicks);
    if (!isDynamic) return numberOfPicks === winningPicks ? perfect(numberOfPicks) : 0;
    const isTier = (tier: DynamicMultiplier) =>
      tier.numberOfPicks === numberOfPicks && tier.winningPicks === winningPicks;
    return dynamicMultipliers.find(isTier)?.multiplier ?? 0;
  };
  const groupPrize = rule.gameType === "P2P" ? adjusted(groupPrizes[types.length] ?? 0) : null;
  return { dynamicMultipliers, boostedMultipliers, multiplierFor, perfect, groupPrize };
}

export const countBoosted = (types: readonly (ProjectionType | null | undefined)[]) =>
  types.filter((type) => boostedTypes.has(type)).length;

const biggestPrize = 10_000;
const biggestAmount = 500;
const mostEdgeCombos = 2;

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
  const picked = input.projection;
  if (!event || !isUpcoming(event)) return error(401, "INVALID_EVENT_STATUS", "This event no longer takes picks.");
  const isAsOffered =
    line?.marketStatus === "OPENED" &&
    line.type === picked?.type &&
    lineOf(line) ===
      lineOf({ type: line.type, value: picked.value ?? null, nonRegularValue: picked.nonRegularValue ?? null }) &&
    line.allowedOptions?.some(
      ({ outcome, marketOptionId }) =>
        outcome === input.outcome &&
        outcome === picked.option?.outcome &&
        marketOptionId === picked.option.marketOptionId,
    );
  if (!isAsOffered) return error(402, "INVALID_PROJECTION", `The projection of ${nameOf(pick)} has changed.`);
}

/**
 * Positions that play against the other team's scorers. An entry can't combine them with those scorers, because their
 * results depend on each other.
 */
const guards: Partial<Record<string, { positions: string[]; codes: [same: number, different: number] }>> = {
  MLB: { positions: ["SP", "RP"], codes: [250, 251] },
  NHL: { positions: ["G"], codes: [255, 256] },
};

const pairsOf = <Item>(items: readonly Item[]) =>
  items.flatMap((first, index) => items.slice(index + 1).map((second): [Item, Item] => [first, second]));

const idsOf = (pair: FoundPick[]) => pair.map(({ input }) => input.playerId ?? "");

function restrictionOf([first, second]: [FoundPick, FoundPick]): ApiError | undefined {
  if (!first.event || first.event !== second.event || first.input.teamId === second.input.teamId) return;
  const guard = guards[first.event.league];
  const guarding = [first, second].filter(({ player }) => guard?.positions.includes(player?.position ?? ""));
  if (!guard || guarding.length !== 1) return;
  const code = guard.codes[first.input.outcome === second.input.outcome ? 0 : 1];
  const message = `${nameOf(first)} and ${nameOf(second)} play against each other and can't be combined.`;
  return error(code, "RESTRICTED_COMBINATION", message, [idsOf([first, second])]);
}

/** Teammates with the same pick on the same statistic tend to win or lose together. */
const isEdgeCombo = ([first, second]: [FoundPick, FoundPick]) =>
  !!first.event &&
  first.event === second.event &&
  !!first.input.teamId &&
  first.input.teamId === second.input.teamId &&
  first.input.outcome === second.input.outcome &&
  first.line?.key === second.line?.key;

/** A scenario that adds errors or edge combos to the validation. */
export type ValidationScenario =
  "none" | "restricted pair" | "restricted pairs" | "edge combo" | "too many edge combos" | "amount";

function scenarioErrors(scenario: ValidationScenario, picks: FoundPick[]): ApiError[] {
  const last = picks.at(-1);
  const others = picks.slice(0, -1).reverse();
  if (!last || !others.length) return [];
  const restricted = (pairs: string[][]) => [
    error(250, "RESTRICTED_COMBINATION", `${nameOf(last)} can't be combined with your other picks.`, pairs),
  ];
  const pairs = others.map((other) => idsOf([other, last]));
  if (scenario === "restricted pair") return restricted(pairs.slice(0, 1));
  if (scenario === "restricted pairs")
    return restricted(pairs.length > 1 ? pairs : [...pairs, idsOf([last, ...others])]);
  if (scenario === "too many edge combos") return [tooManyEdgeCombos];
  return [];
}

const tooManyEdgeCombos = error(
  260,
  "MAX_EDGE_COMBOS_NUMBER_SURPASSED",
  `An entry can hold at most ${mostEdgeCombos} edge combos.`,
);

type ValidationRequest = {
  rule: EntryRulesOutput;
  picks: readonly PickInput[];
  amount: number;
  currency: Currency;
  scenario?: ValidationScenario;
};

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
  const countOf = (type: ProjectionType) => types.filter((other) => other === type).length;
  const maxima = rule.maxNumberOfPicksForType ?? [];
  const pairs = pairsOf(picks);
  const edgePairs = pairs.filter((pair) => isEdgeCombo(pair) || (scenario === "edge combo" && pair === pairs.at(-1)));
  const edgeCombos = edgePairs.map(idsOf);
  const terms = termsOf({ amount, currency, rule, types, edgeCombos });

  const teams = new Set(inputs.map(({ teamId, playerId }) => teamId ?? playerId)).size;
  const isIncomplete = picks.length < rule.minNumberOfPicks || teams < rule.minNumberOfTeams;
  const criteria: string[] = [];
  if (isIncomplete)
    criteria.push(`Choose at least ${rule.minNumberOfPicks} players from ${rule.minNumberOfTeams} different teams.`);
  if (picks.length > rule.maxNumberOfPicks) criteria.push(`Choose at most ${rule.maxNumberOfPicks} players.`);
  for (const { type, maxPicks } of maxima)
    if (countOf(type) > maxPicks) criteria.push(`At most ${maxPicks} picks of type ${type} are allowed.`);

  const boosted = countBoosted(types);
  const highest = terms.multiplierFor(types.length, types.length, boosted);
  const maxAmount =
    scenario === "amount" ? 2 : Math.min(biggestAmount, Math.floor(biggestPrize / Math.max(highest, 1) / 5) * 5);
  const minAmount = 1;
  const errors = [
    ...criteria.map((message) => error(101, "INVALID_CRITERIA", message)),
    ...picks.map(faultOfPick).filter((fault) => fault !== undefined),
    ...pairs.map(restrictionOf).filter((restriction) => restriction !== undefined),
    ...(edgeCombos.length > mostEdgeCombos ? [tooManyEdgeCombos] : []),
    ...scenarioErrors(scenario, picks),
    ...(amount > maxAmount || (amount > 0 && amount < minAmount)
      ? [error(102, "INVALID_AMOUNT", `Choose an amount from $${minAmount} to $${maxAmount}.`)]
      : []),
  ];

  const isPerfect = rule.gameMode === "PERFECT";
  const room = Math.max(0, rule.maxNumberOfPicks - picks.length);
  return {
    ...aValidation(),
    entryRulesId: rule.id,
    currency,
    amount,
    status: !errors.length ? "SUCCESS" : isIncomplete ? "INCOMPLETE" : "ERROR",
    gameMode: rule.gameMode,
    toWin: pays(amount, highest),
    p2pGuaranteedPrize: terms.groupPrize,
    perfectRegularMultiplier: isPerfect ? terms.perfect(types.length) : null,
    perfectBoostedMultiplier: isPerfect && boosted ? highest : null,
    dynamicMultipliers: terms.dynamicMultipliers,
    boostedMultipliers: terms.boostedMultipliers,
    minAmount,
    maxAmount,
    minNumberOfTeams: rule.minNumberOfTeams,
    minNumberOfPicks: rule.minNumberOfPicks,
    maxNumberOfPicks: rule.maxNumberOfPicks,
    maxNumberOfPicksForType: maxima,
    remaining: maxima.map(({ type, maxPicks }) => roomFor(type, Math.min(room, Math.max(0, maxPicks - countOf(type))))),
    errors,
    edgeCombos,
  };
}
