import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { findUser, isExcluded, type User, type Wallet } from "../users.ts";
import { countTowardsLimits, leftWithinLimits, moveMoney, takeStake } from "../wallets.ts";
import {
  events,
  findEvent,
  isCalledOff,
  isOver,
  isUpcoming,
  linesOf,
  onEventUpdate,
  type PicksEvent,
  playersOf,
  teamsOf,
} from "./events.ts";
import { type Line, lineOf, setLine } from "./lines.ts";
import { countBoosted, entryRules, findPicks, pays, termsOf, validate } from "./rules.ts";
import type {
  Currency,
  Entry as EntryInput,
  EntryOutput,
  EntryRulesOutput,
  PickInput,
  PickOutput,
  Player,
  Result,
} from "./schema.ts";

type Known<Type, Keys extends keyof Type> = Type & { [Key in Keys]-?: NonNullable<Type[Key]> };

/** An entry as the API gives it, with what only the back end knows. */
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
  /** In whole cents, by the purse that it was taken from. */
  stake: Wallet;
};

/** Newest first. */
export const entries: Entry[] = [];
let count = 0;

export const findEntry = (id: string) => entries.find((entry) => entry.id === id);

const followers = new Set<(entry: Entry) => void>();
/** Calls back with each entry that has changed as its user sees it. Gives the way to stop. */
export const onEntryUpdate = (follower: (entry: Entry) => void) => {
  followers.add(follower);
  return () => void followers.delete(follower);
};
export const tellEntry = (entry: Entry) => {
  for (const follower of followers) follower(entry);
};

const toCents = (dollars: number) => Math.round(dollars * 100);
const noStake: Wallet = { real: 0, bonus: 0, free: 0 };

function aPick(event: PicksEvent, player: Player, line: Line, outcome: PickOutput["outcome"]): PickOutput {
  const team = teamsOf(event).find(({ players }) => players?.includes(player));
  return {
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
    currentValue: line.currentValue ?? null,
    result: null,
    voidType: null,
    player,
  };
}

type Draft = {
  userId: string;
  rule: EntryRulesOutput;
  currency: Currency;
  amount: number;
  picks: PickOutput[];
  edgeCombos?: string[][];
  createdAt?: number;
  stake?: Wallet;
};

const typesOf = (picks: readonly PickOutput[]) => picks.map(({ projection }) => projection.type);

const termsOfEntry = ({ rule, currency, amount, picks, edgeCombos }: Entry) =>
  termsOf({ rule, currency, amount, types: typesOf(picks), edgeCombos });

/** An accepted open entry. It moves no money and stands in no list yet. */
export function anEntry({ rule, currency, amount, picks, edgeCombos = [], createdAt = clock.now(), ...owner }: Draft) {
  const terms = termsOf({ rule, currency, amount, types: typesOf(picks), edgeCombos });
  const multiplier = terms.multiplierFor(picks.length, picks.length, countBoosted(typesOf(picks)));
  count += 1;
  const entry: Entry = {
    id: `E${100_000 + count}`,
    rule,
    status: "PENDING",
    state: "ACCEPTED",
    result: null,
    reasonCode: null,
    reasonText: null,
    gameMode: rule.gameMode,
    gameType: rule.gameType,
    currency,
    amount,
    initialAmount: amount,
    toWin: pays(amount, multiplier),
    initialToWin: pays(amount, multiplier),
    multiplier,
    initialMultiplier: multiplier,
    createdDate: new Date(createdAt).toISOString(),
    settlementDate: null,
    winningDynamicMultiplier: null,
    dynamicMultipliers: terms.dynamicMultipliers,
    boostedMultipliers: terms.boostedMultipliers,
    picks,
    cancelTimeFrame: 300,
    edgeCombos,
    stake: noStake,
    ...owner,
  };
  return entry;
}

/** Why an entry isn't taken: a code the app knows, and a text for the user. */
export type Rejection = { reasonCode: number; reasonText: string };

const mostOpenGroupEntries = 25;

function rejectionOf(user: User, entry: EntryInput, rule: EntryRulesOutput | undefined): Rejection | undefined {
  const { amount, currency, picks, geoInformation, username } = entry;
  const no = (reasonCode: number, reasonText: string) => ({ reasonCode, reasonText });
  if (!rule || rule.gameMode !== entry.gameMode || rule.gameType !== entry.gameType)
    return no(400, "This game mode is not offered.");
  if (!amount || amount !== toCents(amount) / 100 || !currency || !picks?.length || username !== user.username)
    return no(400, "The entry is incomplete.");
  if (!geoInformation?.geoToken) return no(400, "Your location could not be confirmed.");
  if (isExcluded(user)) return no(105, "You have chosen to take a break.");
  if (!user.flags.USER_KYC) return no(121, "Your account has not been verified.");
  if (new Set(picks.map(({ playerId }) => playerId)).size < picks.length)
    return no(104, "A player can be picked only once.");
  const [fault] = validate({ rule, picks, amount, currency }).errors ?? [];
  if (fault) {
    const isTooMuch = fault.code === 102 && amount > 1;
    return no(isTooMuch ? 109 : (fault.code ?? 105), fault.message ?? "");
  }
  const cents = toCents(amount);
  if (cents > Math.min(leftWithinLimits(user, "SINGLE_WAGER"), leftWithinLimits(user, "WAGER")))
    return no(109, "The amount is above your own limit.");
  const { real, bonus, free } = user.fantasyWallet;
  if (cents > (currency === "FRE" ? free : real + bonus)) return no(103, "There is not enough money in your wallet.");
  const openGroupEntries = entries.filter(
    ({ userId, gameType, status }) => userId === user.id && gameType === "P2P" && status === "PENDING",
  );
  if (rule.gameType === "P2P" && openGroupEntries.length >= mostOpenGroupEntries)
    return no(270, `You can have ${mostOpenGroupEntries} open group entries at a time.`);
}

const toPicks = (inputs: readonly PickInput[]) =>
  findPicks(inputs).flatMap(({ input, event, player, line }) =>
    event && player && line && input.outcome ? [aPick(event, player, line, input.outcome)] : [],
  );

/** Takes the stake of a new entry, once, and lists it. `accepted` is the part of the amount that is taken. */
export function placeEntry(user: User, input: EntryInput, accepted = 1): Entry | Rejection {
  const rule = entryRules.find(({ id }) => id === input.entryRulesId);
  const rejection = rejectionOf(user, input, rule);
  if (rejection || !rule) return rejection ?? { reasonCode: 400, reasonText: "" };
  const asked = input.amount ?? 0;
  const currency = input.currency ?? "USD";
  const inputs = input.picks ?? [];
  const amount = Math.max(1, Math.floor(asked * accepted * 100) / 100);
  const { edgeCombos } = validate({ rule, picks: inputs, amount, currency });
  const entry = anEntry({
    userId: user.id,
    rule,
    currency,
    amount,
    picks: toPicks(inputs),
    edgeCombos: edgeCombos ?? [],
  });
  entry.initialAmount = asked;
  const movement = { user, wallet: "fantasyWallet", kind: "entry", reference: entry.id } as const;
  const cents = toCents(amount);
  if (currency === "FRE") {
    moveMoney({ ...movement, purse: "free", cents: -cents });
    entry.stake = { ...noStake, free: cents };
  } else entry.stake = { ...noStake, ...takeStake({ ...movement, cents }) };
  countTowardsLimits(user, "WAGER", cents);
  entries.unshift(entry);
  return entry;
}

/** Gives the stake back to the purses that it came from. */
function refund(entry: Entry, kind: string) {
  const user = findUser(entry.userId);
  if (!user) return;
  for (const purse of ["real", "bonus", "free"] as const) {
    const cents = entry.stake[purse];
    if (cents) moveMoney({ user, wallet: "fantasyWallet", purse, cents, kind, reference: entry.id });
  }
  countTowardsLimits(user, "WAGER", -entry.stake.real - entry.stake.bonus - entry.stake.free);
  entry.stake = noStake;
}

/** The end of an entry that was still being processed. */
export function rejectEntry(entry: Entry, rejection: Rejection) {
  Object.assign(entry, rejection, { state: "REJECTED", status: "CANCELED" });
  refund(entry, "entry rejected");
  tellEntry(entry);
}

export const canBeCanceled = ({ status, createdDate, cancelTimeFrame, picks }: Entry) =>
  status === "PENDING" &&
  clock.now() < Date.parse(createdDate) + (cancelTimeFrame ?? 0) * 1000 &&
  picks.every(({ eventId }) => findEvent(eventId)?.status === "SCHEDULED");

export function cancelEntry(entry: Entry) {
  if (entry.status === "CANCELED") return;
  entry.status = "CANCELED";
  entry.settlementDate = new Date(clock.now()).toISOString();
  refund(entry, "entry canceled");
  tellEntry(entry);
}

const resultOfPick = ({ outcome, projection }: PickOutput, made: number, isFinal: boolean): Result | null => {
  const line = lineOf(projection);
  // What has been made is never taken away again: above the line the pick is decided.
  if (made > line) return outcome === "MORE" ? "WIN" : "LOSS";
  if (!isFinal) return null;
  if (made === line) return "VOID";
  return outcome === "LESS" ? "WIN" : "LOSS";
};

export function settlePick(entry: Entry, pick: PickOutput, result: Result, voidType: PickOutput["voidType"] = null) {
  Object.assign(pick, { result, voidType });
  settleWhenDecided(entry);
  tellEntry(entry);
}

/** Pays what an entry has won or gives its stake back, once. */
export function settleEntry(entry: Entry, result: Result) {
  if (entry.status !== "PENDING") return;
  Object.assign(entry, { status: "SETTLED", result, settlementDate: new Date(clock.now()).toISOString() });
  if (result === "VOID") refund(entry, "entry refunded");
  if (result !== "WIN") return;
  const user = findUser(entry.userId);
  const cents = toCents(entry.toWin);
  if (user && cents) moveMoney({ user, wallet: "fantasyWallet", cents, kind: "entry won", reference: entry.id });
}

/** Decides about group entries: whether this one came first among all that it plays against. */
type GroupJudge = (entry: Entry) => boolean;
let isFirstInGroup: GroupJudge = () => false;
export const judgeGroupsBy = (judge: GroupJudge) => {
  isFirstInGroup = judge;
};

function settleWhenDecided(entry: Entry) {
  if (entry.status !== "PENDING" || entry.state !== "ACCEPTED") return;
  const standing = entry.picks.filter(({ result }) => result !== "VOID");
  const won = standing.filter(({ result }) => result === "WIN");
  const isOpen = standing.some(({ result }) => !result);
  const isGroup = entry.gameType === "P2P";
  const isLost = entry.gameMode === "PERFECT" && !isGroup && standing.some(({ result }) => result === "LOSS");
  const terms = termsOfEntry(entry);
  const boosted = countBoosted(typesOf(standing));
  const full = terms.multiplierFor(standing.length, standing.length, boosted);
  Object.assign(entry, { multiplier: full, toWin: pays(entry.amount, full) });
  if (isLost) return settleEntry(entry, "LOSS");
  if (isOpen) return;
  if (standing.length < 2) return settleEntry(entry, "VOID");
  const earned = terms.multiplierFor(standing.length, won.length, won.length === standing.length ? boosted : 0);
  const multiplier = Math.max(earned, isGroup && isFirstInGroup(entry) ? (terms.groupPrize ?? 0) : 0);
  if (!multiplier) return settleEntry(entry, "LOSS");
  Object.assign(entry, { multiplier, toWin: pays(entry.amount, multiplier) });
  if (entry.gameMode === "DYNAMIC")
    entry.winningDynamicMultiplier = {
      numberOfPicks: standing.length,
      winningPicks: won.length,
      multiplier,
      toWin: entry.toWin,
    };
  settleEntry(entry, "WIN");
}

/** Takes over what has happened in an event. */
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
  tellEntry(entry);
}

onEventUpdate((event) => {
  for (const entry of entries)
    if (entry.status === "PENDING" && entry.picks.some(({ eventId }) => eventId === event.id))
      followEvent(entry, event);
});

const minute = 60_000;
const day = 1440 * minute;

/** Picks over several events, always the same for the same numbers. Bigger entries have two players of some events. */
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
    return event && player && line && outcome ? aPick(event, player, line, outcome) : undefined;
  }).filter((pick) => pick !== undefined);
}

type Past = { result: Result | null; results: [Result, PickOutput["voidType"]?][]; rule?: number; currency?: Currency };

/** One of each end that an entry can come to. */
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

/** A line that the player's game has led to the pick's result. */
function lineThatGives({ outcome, result, voidType, currentValue, projection }: PickOutput) {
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
  const entry = anEntry({ userId, rule: ruleAt(rule), currency, amount: 10, picks, createdAt });
  for (const [at, pick] of picks.entries()) {
    const [pickResult = null, voidType = null] = results[at] ?? [];
    Object.assign(pick, { result: pickResult, voidType });
    setLine(pick.projection, lineThatGives(pick));
  }
  const standing = results.filter(([pickResult]) => pickResult !== "VOID").length;
  const multiplier = termsOfEntry(entry).multiplierFor(standing, standing, countBoosted(typesOf(picks)));
  Object.assign(entry, {
    status: result ? "SETTLED" : "CANCELED",
    result,
    settlementDate: new Date(createdAt + day / 4).toISOString(),
    multiplier,
    toWin: pays(entry.amount, multiplier),
  });
  if (result === "WIN" && entry.gameMode === "DYNAMIC")
    entry.winningDynamicMultiplier = {
      numberOfPicks: standing,
      winningPicks: standing,
      multiplier,
      toWin: entry.toWin,
    };
  entries.push(entry);
}

/** Jordan has played a lot, Casey a little, and everybody else not yet. */
const openEntries: [userId: string, count: number][] = [
  ["1001", 25],
  ["1002", 3],
];

onReset(() => {
  entries.length = 0;
  count = 0;
  const takingPicks = events.filter((event) => isUpcoming(event) && event.league !== "NFL_FULL_SEASON");
  const scheduled = takingPicks.filter(({ status }) => status === "SCHEDULED");
  const live = takingPicks.filter(({ status }) => status === "IN_PROGRESS");
  for (const [userId, number] of openEntries) {
    for (let index = 0; index < number; index += 1) {
      const currency = index % 6 === 5 ? "FRE" : "USD";
      const amount = [5, 10, 20, 2.5][index % 4] as number;
      const rule = ruleAt(index % 3);
      const picks = somePicks(index % 4 === 1 ? live : scheduled, 2 + ((index + 1) % 5), index * 2);
      const minimum = rule.minNumberOfPicks;
      while (picks.length < minimum) picks.push(...somePicks(scheduled, 1, index + 30));
      const stake = { ...noStake, [currency === "FRE" ? "free" : "real"]: toCents(amount) };
      const createdAt = clock.now() - (10 + index * 25) * minute;
      entries.push(anEntry({ userId, rule, currency, amount, picks, createdAt, stake }));
    }
    for (const [index, past] of pastEntries.entries()) seedPast(userId, past, index);
  }
});
