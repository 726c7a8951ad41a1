import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { aUser, users } from "../users.ts";
import { spentAmounts, toCents } from "../wallets.ts";
import { buildEntry, buildPick, entries, getEntryMultipliers, lineTypesOf, noStake } from "./entries.ts";
import { events, isOver, isUpcomingOrLive, linesOf, playersOf } from "./events.ts";
import { lineValueOf, setLineValue } from "./lines.ts";
import { aDynamicMultiplier, type PicksEvent } from "./records.ts";
import { calculatePayout, countBoosted, entryRules } from "./rules.ts";
import type { Currency, EntryRulesOutput, PickOutput, Result } from "./schema.ts";

const minute = 60_000;
const day = 1440 * minute;

/**
 * Returns varied picks from several events, always the same for the same arguments. Large entries have two players from
 * some events. `variation` is any number: another one gives other picks.
 */
export function somePicks(from: readonly PicksEvent[], count: number, variation: number): PickOutput[] {
  const eventsPerPick = count > 3 ? 0.7 : 1;
  return Array.from({ length: count }, (_, index) => {
    const event = from[(variation + Math.floor(index * eventsPerPick)) % from.length];
    const players = event ? playersOf(event).filter((player) => linesOf(player).length) : [];
    const player = players[(variation * 3 + index * 5) % players.length];
    const lines = player ? linesOf(player) : [];
    // Every fourth pick is on the player's second line, and every third on the line's last option.
    const line = ((variation + index) % 4 === 0 ? lines[1] : lines[0]) ?? lines[0];
    const options = line?.allowedOptions ?? [];
    const outcome = ((variation + index) % 3 === 0 ? options.at(-1) : options[0])?.outcome;
    return event && player && line && outcome ? buildPick(event, player, line, outcome) : undefined;
  }).filter((pick) => pick !== undefined);
}

type PickResult = { result: Result; voidType?: PickOutput["voidType"] };

type PastEntry = {
  /** Null if the entry was canceled. */
  result: Result | null;
  picks: PickResult[];
  /** Dynamic play by default. */
  rule?: EntryRulesOutput | undefined;
  currency?: Currency;
};

const won: PickResult = { result: "WIN" };
const lost: PickResult = { result: "LOSS" };
const voided = (voidType: PickOutput["voidType"]): PickResult => ({ result: "VOID", voidType });

const [dynamicPlay, perfectPlay, groupPlay] = entryRules as [EntryRulesOutput, EntryRulesOutput, EntryRulesOutput];

/** One entry for each possible outcome. */
const pastEntries: PastEntry[] = [
  { result: "WIN", picks: [won, won, voided("TIE"), won] },
  { result: "LOSS", picks: [won, lost, voided("REVIVE")], rule: perfectPlay },
  { result: "VOID", picks: [voided("NOT_PLAYED"), voided("MANUAL")], rule: perfectPlay, currency: "FRE" },
  { result: null, picks: [voided("STANDARD"), voided("STANDARD")], rule: perfectPlay },
  { result: "WIN", picks: [won, won, won, won, won], rule: groupPlay },
];

/** Returns the line at which the player's statistic leads to this result. */
function lineForResult({ outcome, result, voidType, currentValue, projection }: PickOutput) {
  const statistic = Math.floor(currentValue ?? 0);
  if (voidType === "TIE") return currentValue ?? 0;
  if (result === "VOID") return lineValueOf(projection);
  const isAboveLine = result === "WIN" ? outcome === "MORE" : outcome === "LESS";
  // For a statistic of 3, the line is 2.5 or 4.5. It isn't 3.5, because the statistic was rounded down and may have been 3.7.
  return isAboveLine ? statistic - 0.5 : statistic + 1.5;
}

/** Adds an entry on finished events, and moves its lines so that its picks have these results. */
function addPastEntry(userId: string, past: PastEntry, index: number) {
  const { result, picks: pickResults, rule = dynamicPlay, currency = "USD" } = past;
  const createdAt = clock.now() - (index + 2) * day;
  const picks = somePicks(events.filter(isOver), pickResults.length, index);
  const entry = buildEntry({ userId, rule, currency, amount: 10, picks, createdAt });
  for (const [pickIndex, pick] of picks.entries()) {
    const { result: pickResult = null, voidType = null } = pickResults[pickIndex] ?? {};
    Object.assign(pick, { result: pickResult, voidType });
    setLineValue(pick.projection, lineForResult(pick));
  }
  const validCount = pickResults.filter((pick) => pick.result !== "VOID").length;
  const boostedCount = countBoosted(lineTypesOf(picks));
  // Lost entries also have the multiplier that they would have had with all picks right.
  const multiplier = getEntryMultipliers(entry).multiplierFor({
    numberOfPicks: validCount,
    winningPicks: validCount,
    boostedPicks: boostedCount,
  });
  Object.assign(entry, {
    status: result ? "SETTLED" : "CANCELED",
    result,
    settlementDate: new Date(createdAt + day / 4).toISOString(),
    multiplier,
    toWin: calculatePayout(entry.amount, multiplier),
  });
  if (result === "WIN" && entry.gameMode === "DYNAMIC")
    entry.winningDynamicMultiplier = aDynamicMultiplier(validCount, validCount, multiplier, entry.toWin);
  entries.push(entry);
}

const createRegular = () =>
  aUser({
    id: "1013",
    username: "regular",
    firstName: "Remy",
    lastName: "Gular",
    situation: "Has 200 open entries, ten of them live and one in 12 groups",
  });

/** A user's open entries. One in `liveEvery` is live. */
type OpenEntries = { userId: string; count: number; liveEvery: number };

/** Entries of three demo users. All others have none. */
const openEntries: OpenEntries[] = [
  { userId: "1001", count: 25, liveEvery: 4 },
  { userId: "1002", count: 3, liveEvery: 4 },
  { userId: "1013", count: 200, liveEvery: 20 },
];

/** Adds varied open entries: with each rule, several amounts, both currencies and two to six picks. */
function addOpenEntries({ userId, count, liveEvery }: OpenEntries) {
  const unfinished = events.filter((event) => isUpcomingOrLive(event) && event.league !== "NFL_FULL_SEASON");
  const scheduled = unfinished.filter(({ status }) => status === "SCHEDULED");
  const live = unfinished.filter(({ status }) => status === "IN_PROGRESS");
  for (let index = 0; index < count; index += 1) {
    const currency = index % 6 === 5 ? "FRE" : "USD";
    // Only users with many entries have this one. It is a group entry, and one of $100 is in 12 groups.
    const isLargeGroupEntry = index === 50;
    const amount = isLargeGroupEntry ? 100 : ([5, 10, 20, 2.5][index % 4] as number);
    const rule = entryRules[index % entryRules.length] as EntryRulesOutput;
    const isLive = index % liveEvery === 1;
    const picks = somePicks(isLive ? live : scheduled, 2 + ((index + 1) % 5), index * 2);
    // At most one is missing: there are at least two, and no rule needs more than three.
    if (picks.length < rule.minNumberOfPicks) picks.push(...somePicks(scheduled, 1, index + 30));
    const stake = { ...noStake, [currency === "FRE" ? "free" : "real"]: toCents(amount) };
    const createdAt = clock.now() - (10 + index * 25) * minute;
    entries.push(buildEntry({ userId, rule, currency, amount, picks, createdAt, stake }));
  }
}

runNowAndOnReset(() => {
  users.push(createRegular());
  for (const open of openEntries) {
    addOpenEntries(open);
    for (const [index, past] of pastEntries.entries()) addPastEntry(open.userId, past, index);
  }
  const unrefunded = entries.filter(({ status, result }) => status !== "CANCELED" && result !== "VOID");
  for (const { userId, createdDate, amount } of unrefunded)
    spentAmounts.push({ at: Date.parse(createdDate ?? ""), userId, spending: "entry", cents: toCents(amount) });
});
