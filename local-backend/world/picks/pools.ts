import { runNowAndOnReset } from "../../core/reset.ts";
import { between, seededRandom } from "../random.ts";
import { findUser } from "../users.ts";
import { type Entry, notifyEntryUpdate } from "./entries.ts";
import { aPool, aPoolEntry } from "./records.ts";
import type { Pool, PoolEntry, UserExperienceLevel } from "./schema.ts";

const levels: UserExperienceLevel[] = ["ROOKIE", "VETERAN", "ALL_STAR"];
const rivals = ["benchboss", "dime_dropper", "fourthquarter", "gritandgrind", "lastlaugh", "mightymo", "nightcap"];
const pointsPerPick = 20;

/** Points added to entries by tests or developers. */
const extraPoints = new Map<string, number>();
runNowAndOnReset(() => extraPoints.clear());

export const addPoints = (entry: Entry, points: number) => {
  extraPoints.set(entry.id, (extraPoints.get(entry.id) ?? 0) + points);
  notifyEntryUpdate(entry);
};

/**
 * Returns one of an entry's pools: groups of users who play against each other. The rivals' results are random, but the same at every
 * call. Rivals have as many decided picks as the entry.
 */
function poolOf(entry: Entry, number: number): Pool {
  const random = seededRandom(`${entry.id} pool ${number}`);
  const numberOfPicks = entry.picks.length;
  const decided = entry.picks.filter(({ result }) => result).length;
  const won = entry.picks.filter(({ result }) => result === "WIN").length;
  const userEntry = aPoolEntry({
    id: entry.id,
    username: findUser(entry.userId)?.username ?? "",
    userExperienceLevel: "VETERAN",
    numberOfWinningPicks: won,
    numberOfNonVoidPicks: entry.picks.filter(({ result }) => result !== "VOID").length,
    p2pPoints: won * pointsPerPick + (extraPoints.get(entry.id) ?? 0),
    count: number === 1 ? 3 : 1, // in the first pool, the row stands for three equal entries of the user
  });
  const rivalEntries = rivals.map((username, index) => {
    const skill = random() * 0.8;
    const wonByRival = Math.floor(decided * skill);
    return aPoolEntry({
      id: `${entry.id}-${number}-${index + 1}`,
      username,
      userExperienceLevel: levels[between(random, 0, levels.length - 1)] ?? "ROOKIE",
      numberOfWinningPicks: wonByRival,
      numberOfNonVoidPicks: numberOfPicks,
      p2pPoints: wonByRival * pointsPerPick + Math.round(decided * random() * 4),
    });
  });
  const isSettled = entry.status === "SETTLED";
  const ranked = [userEntry, ...rivalEntries].sort((a, b) => (b.p2pPoints ?? 0) - (a.p2pPoints ?? 0));
  const rankedEntries = ranked.map(
    (row, index): PoolEntry => ({
      ...row,
      rank: index + 1,
      ...(isSettled && { status: "SETTLED", result: index ? "LOSS" : "WIN" }),
    }),
  );
  const status = isSettled ? "SETTLED" : decided ? "CLOSED" : "OPEN";
  return { ...aPool(`${entry.id}-${number}`, rankedEntries), status, numberOfPicks };
}

/** Large entries play in several pools. `amount` is in dollars. */
function numberOfPools(amount: number) {
  if (amount >= 100) return 12;
  return amount >= 20 ? 3 : 1;
}

export const poolsOf = (entry: Entry): Pool[] =>
  entry.gameType === "P2P"
    ? Array.from({ length: numberOfPools(entry.amount) }, (_, index) => poolOf(entry, index + 1))
    : [];

export const isFirstInAnyPool = (entry: Entry) =>
  poolsOf(entry).some(({ entries: ranked }) => ranked?.[0]?.id === entry.id);
