import { clock } from "../../core/clock.ts";
import { findUser } from "../users.ts";
import { changeBalance, toCents } from "../wallets.ts";
import { type Entry, entries, notifyEntryUpdate, refund, termsOfEntry, typesOf } from "./entries.ts";
import { isCalledOff, isOver, linesOf, onEventUpdate, playersOf } from "./events.ts";
import { lineOf } from "./lines.ts";
import { aDynamicMultiplier, type PicksEvent } from "./records.ts";
import { countBoosted, pays } from "./rules.ts";
import type { PickOutput, Result } from "./schema.ts";

const resultOfPick = ({ outcome, projection }: PickOutput, made: number, isFinal: boolean): Result | null => {
  const line = lineOf(projection);
  // Statistics never decrease, so a pick is decided as soon as the player passes the line.
  if (made > line) return outcome === "MORE" ? "WIN" : "LOSS";
  if (!isFinal) return null;
  if (made === line) return "VOID";
  return outcome === "LESS" ? "WIN" : "LOSS";
};

export function settlePick(entry: Entry, pick: PickOutput, result: Result, voidType: PickOutput["voidType"] = null) {
  Object.assign(pick, { result, voidType });
  settleWhenDecided(entry);
  notifyEntryUpdate(entry);
}

/** Pays an entry's winnings or refunds its stake, once. */
export function settleEntry(entry: Entry, result: Result) {
  if (entry.status !== "PENDING") return;
  Object.assign(entry, { status: "SETTLED", result, settlementDate: new Date(clock.now()).toISOString() });
  if (result === "VOID") refund(entry, "entry refunded");
  if (result !== "WIN") return;
  const user = findUser(entry.userId);
  const cents = toCents(entry.toWin);
  if (user && cents) changeBalance({ user, wallet: "fantasyWallet", cents, kind: "entry won", reference: entry.id });
}

/** Gives all open picks of an entry this result and settles it. */
export function settleAllPicks(entry: Entry, result: Result) {
  for (const pick of entry.picks)
    if (!pick.result) Object.assign(pick, { result, voidType: result === "VOID" ? "MANUAL" : null });
  settleWhenDecided(entry);
  notifyEntryUpdate(entry);
}

/** Returns whether an entry came first in its group. `pools.ts` provides this function. */
type GroupJudge = (entry: Entry) => boolean;
let isFirstInGroup: GroupJudge = () => false;
export const setGroupJudge = (judge: GroupJudge) => {
  isFirstInGroup = judge;
};

function settleWhenDecided(entry: Entry) {
  if (entry.status !== "PENDING" || entry.state !== "ACCEPTED") return;
  const validPicks = entry.picks.filter(({ result }) => result !== "VOID");
  const won = validPicks.filter(({ result }) => result === "WIN");
  const isOpen = validPicks.some(({ result }) => !result);
  const isGroup = entry.gameType === "P2P";
  const isLost = entry.gameMode === "PERFECT" && !isGroup && validPicks.some(({ result }) => result === "LOSS");
  const terms = termsOfEntry(entry);
  const boosted = countBoosted(typesOf(validPicks));
  const full = terms.multiplierFor(validPicks.length, validPicks.length, boosted);
  Object.assign(entry, { multiplier: full, toWin: pays(entry.amount, full) });
  if (isLost) return settleEntry(entry, "LOSS");
  if (isOpen) return;
  if (validPicks.length < 2) return settleEntry(entry, "VOID");
  const earned = terms.multiplierFor(validPicks.length, won.length, won.length === validPicks.length ? boosted : 0);
  const multiplier = Math.max(earned, isGroup && isFirstInGroup(entry) ? (terms.groupPrize ?? 0) : 0);
  if (!multiplier) return settleEntry(entry, "LOSS");
  Object.assign(entry, { multiplier, toWin: pays(entry.amount, multiplier) });
  if (entry.gameMode === "DYNAMIC")
    entry.winningDynamicMultiplier = aDynamicMultiplier(validPicks.length, won.length, multiplier, entry.toWin);
  settleEntry(entry, "WIN");
}

/** Updates an entry's picks from their event. */
function followEvent(entry: Entry, event: PicksEvent) {
  let isDecided = false;
  for (const pick of entry.picks) {
    if (pick.eventId !== event.id) continue;
    const line = playersOf(event)
      .filter(({ id }) => id === pick.player.id)
      .flatMap(linesOf)
      .find(({ marketId }) => marketId === pick.projection.marketId);
    const made = line?.currentValue ?? null;
    Object.assign(pick, { eventStatus: event.status, eventDate: event.date, currentValue: made });
    pick.projection.currentValue = made;
    if (pick.result) continue;
    if (isCalledOff(event)) Object.assign(pick, { result: "VOID", voidType: "NOT_PLAYED" });
    else if (made !== null) {
      pick.result = resultOfPick(pick, made, isOver(event));
      if (pick.result === "VOID") pick.voidType = "TIE";
    }
    isDecided ||= !!pick.result;
  }
  if (!isDecided) return;
  settleWhenDecided(entry);
  notifyEntryUpdate(entry);
}

onEventUpdate((event) => {
  for (const entry of entries)
    if (entry.status === "PENDING" && entry.picks.some(({ eventId }) => eventId === event.id))
      followEvent(entry, event);
});
