import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import type { Match } from "../sports/matches.ts";
import { type CentsByBalance, findUser, type User } from "../users.ts";
import { changeBalance, chargeStake, countTowardsLimits, wholeCents } from "../wallets.ts";
import type { Market, Option } from "./markets.ts";

export type Leg = {
  match: Match;
  market: Market;
  option: Option;
  /** The odds when the bet was placed. The legs of a same-game group share them. */
  odds: number;
  isSameGame: boolean;
  /** Undefined if the bet was cashed out first. */
  result: "PENDING" | "WON" | "LOST" | "PUSHED" | "CANCELLED" | undefined;
};

export type Bet = {
  id: string;
  /** The id that the placing request returns. */
  producerId: string;
  userId: string;
  legs: Leg[];
  /** In cents. */
  stake: number;
  /** The stake in cents, by the balance that it was taken from. */
  stakeParts: CentsByBalance;
  status: "UNCONFIRMED" | "CONFIRMED" | "REJECTED" | "SETTLED";
  result: NonNullable<Leg["result"]> | "CASHEDOUT";
  /** The winnings in cents. */
  won: number;
  createdAt: number;
  settledAt?: number;
  /** The state in which it was placed. */
  location: string;
};

export const sportsbookWallet = "wallet";

/** Newest first. */
export const bets: Bet[] = [];
let count = 0;

const isVoid = ({ result }: Pick<Leg | Bet, "result">) => result === "PUSHED" || result === "CANCELLED";

/** Rounds the decimal value: 1.005 to 1.01, although its binary value is slightly lower. */
const toTwoDecimals = (odds: number) => Math.round(Number(`${odds}e2`)) / 100;

/**
 * Returns the bet's odds: the product of its groups' odds. The legs of a same-game combination are one group, and each
 * other leg is its own. A group doesn't count if one of its legs was pushed or cancelled.
 */
export function oddsOf(legs: Leg[]) {
  const groups = Map.groupBy(legs, ({ isSameGame, match, option }) => (isSameGame ? match.id : option.id));
  const validGroups = [...groups.values()].filter((group) => !group.some(isVoid));
  const oddsOfGroups = validGroups.map(([firstLeg]) => firstLeg?.odds ?? 1);
  return toTwoDecimals(oddsOfGroups.reduce((product, odds) => product * odds, 1));
}

/** Returns the odds when the bet was placed. */
export const requestedOddsOf = (legs: Leg[]) => oddsOf(legs.map((leg) => ({ ...leg, result: "PENDING" })));

/** Returns the payout in cents. The stake isn't returned if it was free money. */
export const payoutOf = ({ legs, stake, stakeParts }: Pick<Bet, "legs" | "stake" | "stakeParts">) =>
  wholeCents(stake * oddsOf(legs)) - (stakeParts.free ? stake : 0);

export type Wager = { legs: Leg[]; stake: number; isFree: boolean };

/** Charges the stake and adds the bet as unconfirmed. */
export function placeBet(user: User, { legs, stake, isFree }: Wager, location: string): Bet {
  count += 1;
  const id = String(5_000_000 + count);
  const payment = { user, wallet: sportsbookWallet, kind: "bet", reference: id } as const;
  let stakeParts: CentsByBalance;
  if (isFree) {
    changeBalance({ ...payment, balance: "free", cents: -stake });
    stakeParts = { real: 0, bonus: 0, free: stake };
  } else stakeParts = { ...chargeStake({ ...payment, cents: stake }), free: 0 };
  countTowardsLimits(user, "bet", stake);
  const bet: Bet = {
    id,
    producerId: `P${id}`,
    userId: user.id,
    legs,
    stake,
    stakeParts,
    status: "UNCONFIRMED",
    result: "PENDING",
    won: 0,
    createdAt: clock.now(),
    location,
  };
  bets.unshift(bet);
  return bet;
}

function refund({ userId, id, stake, stakeParts }: Bet) {
  const user = findUser(userId);
  if (!user) return;
  for (const [balance, cents] of Object.entries(stakeParts) as [keyof CentsByBalance, number][])
    if (cents) changeBalance({ user, wallet: sportsbookWallet, balance, cents, kind: "bet refunded", reference: id });
  countTowardsLimits(user, "bet", -stake);
}

/** Confirms an unconfirmed bet, or rejects it and refunds the stake. Once. */
export function decideBet(bet: Bet, status: "CONFIRMED" | "REJECTED") {
  if (bet.status !== "UNCONFIRMED") return;
  bet.status = status;
  if (status === "CONFIRMED") {
    settleBetIfDecided(bet); // the plays may have decided it meanwhile
    return;
  }
  bet.result = "CANCELLED";
  refund(bet);
}

/** Settles a bet if all its legs are decided or one of them is lost. */
export function settleBetIfDecided(bet: Bet) {
  if (bet.status !== "CONFIRMED") return;
  const results = new Set(bet.legs.map(({ result }) => result));
  if (results.has("LOST")) bet.result = "LOST";
  else if (results.has("PENDING")) return;
  // A won leg doesn't count if another leg of its same-game combination is void. Without any leg that counts, the odds are 1.
  else if (results.has("WON") && oddsOf(bet.legs) > 1) bet.result = "WON";
  else bet.result = results.has("PUSHED") ? "PUSHED" : "CANCELLED";
  Object.assign(bet, { status: "SETTLED", settledAt: clock.now() });
  if (isVoid(bet)) refund(bet);
  const user = findUser(bet.userId);
  if (bet.result !== "WON" || !user) return;
  bet.won = payoutOf(bet);
  changeBalance({ user, wallet: sportsbookWallet, cents: bet.won, kind: "bet won", reference: bet.id });
}

runNowAndOnReset(() => {
  bets.length = 0;
  count = 0;
});
