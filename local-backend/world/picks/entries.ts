import { clock } from "../../core/clock.ts";
import { createPublisher } from "../../core/publisher.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { type CentsByBalance, findUser } from "../users.ts";
import { changeBalance, countTowardsLimits } from "../wallets.ts";
import { findEvent, teamsOf } from "./events.ts";
import type { Line } from "./lines.ts";
import type { PicksEvent } from "./records.ts";
import * as records from "./records.ts";
import { calculatePayout, countBoosted, getMultipliers } from "./rules.ts";
import type { Currency, EntryOutput, EntryRulesOutput, PickOutput, Player } from "./schema.ts";

/** The API allows null in any field. These fields always have a value here. */
type Known<Type, Keys extends keyof Type> = Type & { [Key in Keys]-?: NonNullable<Type[Key]> };

/** An entry as the API sends it, with the back end's own data. */
export type Entry = Known<
  EntryOutput,
  | "userId"
  | "status"
  | "state"
  | "gameMode"
  | "gameType"
  | "currency"
  | "amount"
  | "toWin"
  | "multiplier"
  | "createdDate"
  | "picks"
  | "edgeCombos"
> & {
  rule: EntryRulesOutput;
  /** The stake in cents, by the balance that it was taken from. */
  stake: CentsByBalance;
};

/** New entries are added in front. */
export const entries: Entry[] = [];
let entryCount = 0;
runNowAndOnReset(() => {
  entries.length = 0;
  entryCount = 0;
});

export const findEntry = (id: string) => entries.find((entry) => entry.id === id);

const updates = createPublisher<[entry: Entry]>();
export const notifyEntryUpdate = updates.publish;
/** Subscribes to changed entries. */
export const onEntryUpdate = updates.subscribe;

export const noStake: CentsByBalance = { real: 0, bonus: 0, free: 0 };

export function buildPick(event: PicksEvent, player: Player, line: Line, outcome: PickOutput["outcome"]): PickOutput {
  const team = teamsOf(event).find(({ players }) => players?.includes(player));
  return {
    ...records.aPick(),
    eventId: event.id,
    eventDate: event.date,
    eventStatus: event.status,
    league: event.league,
    sport: event.sport,
    teamId: team?.id ?? null,
    teamName: team?.name ?? null,
    teamColor: team?.color ?? null,
    secondaryTeamColor: team?.secondaryColor ?? null,
    outcome,
    projection: { ...line },
    currentValue: line.currentValue,
    player,
  };
}

type EntryDraft = {
  userId: string;
  rule: EntryRulesOutput;
  currency: Currency;
  amount: number;
  picks: PickOutput[];
  edgeCombos?: string[][];
  createdAt?: number;
  stake?: CentsByBalance;
};

export const lineTypesOf = (picks: readonly PickOutput[]) => picks.map(({ projection }) => projection.type);

export const getEntryMultipliers = ({ rule, currency, amount, picks, edgeCombos }: Entry) =>
  getMultipliers({ rule, currency, amount, types: lineTypesOf(picks), edgeCombos });

/** Returns an accepted open entry, which isn't charged or added to the list yet. */
export function buildEntry(draft: EntryDraft) {
  const { userId, rule, currency, amount, picks, edgeCombos = [], createdAt = clock.now(), stake = noStake } = draft;
  const types = lineTypesOf(picks);
  const multipliers = getMultipliers({ rule, currency, amount, types, edgeCombos });
  const multiplier = multipliers.multiplierFor({
    numberOfPicks: picks.length,
    winningPicks: picks.length,
    boostedPicks: countBoosted(types),
  });
  const toWin = calculatePayout(amount, multiplier);
  entryCount += 1;
  const entry = {
    ...records.anEntry(),
    id: `E${100_000 + entryCount}`,
    rule,
    gameMode: rule.gameMode,
    gameType: rule.gameType,
    currency,
    amount,
    initialAmount: amount,
    toWin,
    initialToWin: toWin,
    multiplier,
    initialMultiplier: multiplier,
    createdDate: new Date(createdAt).toISOString(),
    dynamicMultipliers: multipliers.dynamicMultipliers,
    boostedMultipliers: multipliers.boostedMultipliers,
    picks,
    cancelTimeFrame: currency === "FRE" ? 600 : 300, // in seconds
    edgeCombos,
    userId,
    stake,
  };
  return entry as Entry;
}

/** Refunds the stake to the balances that it came from. */
export function refundEntry(entry: Entry, kind: string) {
  const user = findUser(entry.userId);
  if (!user) return;
  for (const balance of ["real", "bonus", "free"] as const) {
    const cents = entry.stake[balance];
    if (cents) changeBalance({ user, wallet: "fantasyWallet", balance, cents, kind, reference: entry.id });
  }
  countTowardsLimits(user, "entry", -entry.stake.real - entry.stake.bonus - entry.stake.free);
  entry.stake = noStake;
}

/** Why an entry is rejected: a code that the app knows, and a text for the user. */
export type Rejection = { reasonCode: number; reasonText: string };

/** Rejects an entry that is still being processed. */
export function rejectEntry(entry: Entry, rejection: Rejection) {
  Object.assign(entry, rejection, { state: "REJECTED", status: "CANCELED" });
  refundEntry(entry, "entry rejected");
  notifyEntryUpdate(entry);
}

export const canBeCanceled = ({ status, createdDate, cancelTimeFrame, picks }: Entry) =>
  status === "PENDING" &&
  clock.now() < Date.parse(createdDate) + (cancelTimeFrame ?? 0) * 1000 &&
  picks.every(({ eventId }) => findEvent(eventId)?.status === "SCHEDULED");

export function cancelEntry(entry: Entry) {
  if (entry.status === "CANCELED") return;
  entry.status = "CANCELED";
  entry.settlementDate = new Date(clock.now()).toISOString();
  refundEntry(entry, "entry canceled");
  notifyEntryUpdate(entry);
}
