import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { aUser, users } from "../users.ts";
import { toCents } from "../wallets.ts";
import { buildEntry, buildPick, entries, noStake, termsOfEntry, typesOf } from "./entries.ts";
import { events, isOver, isUpcoming, linesOf, playersOf } from "./events.ts";
import { lineOf, setLine } from "./lines.ts";
import { aDynamicMultiplier, type PicksEvent } from "./records.ts";
import { countBoosted, entryRules, pays } from "./rules.ts";
import type { Currency, EntryRulesOutput, PickOutput, Result } from "./schema.ts";

const minute = 60_000;
const day = 1440 * minute;

/**
 * Returns picks from several events, always the same for the same arguments. Large entries have two players from some
 * events.
 */
export function somePicks(from: readonly PicksEvent[], number: number, first: number): PickOutput[] {
  const eventsPerPick = number > 3 ? 0.7 : 1;
  return Array.from({ length: number }, (_, index) => {
    const event = from[(first + Math.floor(index * eventsPerPick)) % from.length];
    const players = event ? playersOf(event).filter((player) => linesOf(player).length) : [];
    const player = players[(first * 3 + index * 5) % players.length];
    const lines = player ? linesOf(player) : [];
    const line = lines[(first + index) % 4 ? 0 : 1] ?? lines[0];
    const options = line?.allowedOptions ?? [];
    const outcome = options[(first + index) % 3 ? 0 : options.length - 1]?.outcome;
    return event && player && line && outcome ? buildPick(event, player, line, outcome) : undefined;
  }).filter((pick) => pick !== undefined);
}

type Past = { result: Result | null; results: [Result, PickOutput["voidType"]?][]; rule?: number; currency?: Currency };

/** One entry for each possible outcome. */
const pastEntries: Past[] = [
  { result: "WIN", results: [["WIN"], ["WIN"], ["VOID", "TIE"], ["WIN"]] },
  { result: "LOSS", results: [["WIN"], ["LOSS"], ["VOID", "REVIVE"]], rule: 1 },
  {
    result: "VOID",
    results: [
      ["VOID", "NOT_PLAYED"],
      ["VOID", "MANUAL"],
    ],
    rule: 1,
    currency: "FRE",
  },
  {
    result: null,
    results: [
      ["VOID", "STANDARD"],
      ["VOID", "STANDARD"],
    ],
    rule: 1,
  },
  { result: "WIN", results: [["WIN"], ["WIN"], ["WIN"], ["WIN"], ["WIN"]], rule: 2 },
];

/** Returns the line at which the player's statistic leads to this result. */
function lineForResult({ outcome, result, voidType, currentValue, projection }: PickOutput) {
  const made = Math.floor(currentValue ?? 0);
  if (voidType === "TIE") return currentValue ?? 0;
  if (result === "VOID") return lineOf(projection);
  return (outcome === "MORE") === (result === "WIN") ? made - 0.5 : made + 1.5;
}

const ruleAt = (index: number) => entryRules[index] as EntryRulesOutput;

function seedPast(userId: string, { result, results, rule = 0, currency = "USD" }: Past, index: number) {
  const over = events.filter(isOver);
  const createdAt = clock.now() - (index + 2) * day;
  const picks = somePicks(over, results.length, index);
  const entry = buildEntry({ userId, rule: ruleAt(rule), currency, amount: 10, picks, createdAt });
  for (const [at, pick] of picks.entries()) {
    const [pickResult = null, voidType = null] = results[at] ?? [];
    Object.assign(pick, { result: pickResult, voidType });
    setLine(pick.projection, lineForResult(pick));
  }
  const validCount = results.filter(([pickResult]) => pickResult !== "VOID").length;
  const multiplier = termsOfEntry(entry).multiplierFor(validCount, validCount, countBoosted(typesOf(picks)));
  Object.assign(entry, {
    status: result ? "SETTLED" : "CANCELED",
    result,
    settlementDate: new Date(createdAt + day / 4).toISOString(),
    multiplier,
    toWin: pays(entry.amount, multiplier),
  });
  if (result === "WIN" && entry.gameMode === "DYNAMIC")
    entry.winningDynamicMultiplier = aDynamicMultiplier(validCount, validCount, multiplier, entry.toWin);
  entries.push(entry);
}

const regular = () =>
  aUser({
    id: "1013",
    username: "regular",
    firstName: "Remy",
    lastName: "Gular",
    situation: "Has 200 open entries, ten of them live and one in 12 groups",
  });

/** A user's open entries. One in `liveEvery` is live. */
type Open = { userId: string; count: number; liveEvery: number };

/** Entries of three demo users. All others have none. */
const openEntries: Open[] = [
  { userId: "1001", count: 25, liveEvery: 4 },
  { userId: "1002", count: 3, liveEvery: 4 },
  { userId: "1013", count: 200, liveEvery: 20 },
];

onReset(() => {
  users.push(regular());
  const takingPicks = events.filter((event) => isUpcoming(event) && event.league !== "NFL_FULL_SEASON");
  const scheduled = takingPicks.filter(({ status }) => status === "SCHEDULED");
  const live = takingPicks.filter(({ status }) => status === "IN_PROGRESS");
  for (const { userId, count, liveEvery } of openEntries) {
    for (let index = 0; index < count; index += 1) {
      const currency = index % 6 === 5 ? "FRE" : "USD";
      const amount = index === 50 ? 100 : ([5, 10, 20, 2.5][index % 4] as number);
      const rule = ruleAt(index % 3);
      const picks = somePicks(index % liveEvery === 1 ? live : scheduled, 2 + ((index + 1) % 5), index * 2);
      const minimum = rule.minNumberOfPicks;
      while (picks.length < minimum) picks.push(...somePicks(scheduled, 1, index + 30));
      const stake = { ...noStake, [currency === "FRE" ? "free" : "real"]: toCents(amount) };
      const createdAt = clock.now() - (10 + index * 25) * minute;
      entries.push(buildEntry({ userId, rule, currency, amount, picks, createdAt, stake }));
    }
    for (const [index, past] of pastEntries.entries()) seedPast(userId, past, index);
  }
});
