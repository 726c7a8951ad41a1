import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { type Match, matches } from "../sports/matches.ts";
import { aUser, findUser, type User, users, type Wallet } from "../users.ts";
import { countTowardsLimits, moveMoney, takeStake } from "../wallets.ts";
import { type Market, marketsOf, type Option } from "./markets.ts";

export type Leg = {
  match: Match;
  market: Market;
  option: Option;
  /** At which it was taken; the legs of a same-game group share one. */
  odds: number;
  isSameGame: boolean;
  result: "PENDING" | "WON" | "LOST" | "PUSHED";
};

export type Bet = {
  id: string;
  /** The id that its placement was answered with. */
  producerId: string;
  userId: string;
  legs: Leg[];
  /** In whole cents. */
  stake: number;
  /** What it was taken from. */
  taken: Wallet;
  status: "UNCONFIRMED" | "CONFIRMED" | "REJECTED" | "SETTLED";
  result: Leg["result"] | "CANCELLED";
  /** What it has paid, in whole cents. */
  won: number;
  createdAt: number;
  settledAt?: number;
  /** The state in which it was placed. */
  location: string;
};

/** The newest first. */
export const bets: Bet[] = [];
let count = 0;

/** What a stake is multiplied by. A pushed leg, and the group it belongs to, counts for nothing. */
export function oddsOf(legs: Leg[]) {
  const groups = Map.groupBy(legs, ({ isSameGame, match, option }) => (isSameGame ? match.id : option.id)).values();
  return [...groups]
    .filter((group) => group.every(({ result }) => result !== "PUSHED"))
    .reduce((odds, [leg]) => odds * (leg?.odds ?? 1), 1);
}

/** In whole cents. Free money pays its winnings alone. */
export const payoutOf = ({ legs, stake, taken }: Pick<Bet, "legs" | "stake" | "taken">) =>
  Math.round(stake * (oddsOf(legs) - (taken.free ? 1 : 0)));

export type Wager = { legs: Leg[]; stake: number; isFree: boolean };

/** Takes the stake, and lists the bet as one that is still to be confirmed. */
export function takeBet(user: User, { legs, stake, isFree }: Wager, location: string): Bet {
  count += 1;
  const id = String(5_000_000 + count);
  const movement = { user, wallet: "wallet", kind: "bet", reference: id } as const;
  let taken: Wallet = { real: 0, bonus: 0, free: stake };
  if (isFree) moveMoney({ ...movement, purse: "free", cents: -stake });
  else taken = { ...takeStake({ ...movement, cents: stake }), free: 0 };
  countTowardsLimits(user, "WAGER", stake);
  const bet: Bet = {
    id,
    producerId: `P${id}`,
    userId: user.id,
    legs,
    stake,
    taken,
    status: "UNCONFIRMED",
    result: "PENDING",
    won: 0,
    createdAt: clock.now(),
    location,
  };
  bets.unshift(bet);
  return bet;
}

function giveBack({ userId, id, taken }: Bet) {
  const user = findUser(userId);
  if (!user) return;
  for (const [purse, cents] of Object.entries(taken) as [keyof Wallet, number][])
    if (cents) moveMoney({ user, wallet: "wallet", purse, cents, kind: "bet refunded", reference: id });
}

/** Accepts a taken bet, or refuses it after all and gives its stake back. Once. */
export function decideBet(bet: Bet, status: "CONFIRMED" | "REJECTED") {
  if (bet.status !== "UNCONFIRMED") return;
  bet.status = status;
  if (status === "CONFIRMED") return;
  bet.result = "CANCELLED";
  giveBack(bet);
}

/** Pays a bet whose legs are all decided, or lost already. */
export function settleBet(bet: Bet) {
  if (bet.status !== "CONFIRMED") return;
  const results = new Set(bet.legs.map(({ result }) => result));
  if (results.has("LOST")) bet.result = "LOST";
  else if (results.has("PENDING")) return;
  else bet.result = results.has("WON") && oddsOf(bet.legs) > 1 ? "WON" : "PUSHED";
  Object.assign(bet, { status: "SETTLED", settledAt: clock.now() });
  if (bet.result === "PUSHED") giveBack(bet);
  const user = findUser(bet.userId);
  if (bet.result !== "WON" || !user) return;
  bet.won = payoutOf(bet);
  moveMoney({ user, wallet: "wallet", cents: bet.won, kind: "bet won", reference: bet.id });
}

/** One who has bet on everything. */
function seedBettor() {
  const bettor = aUser({
    id: "1012",
    username: "bettor",
    firstName: "Bea",
    lastName: "Lang",
    situation: "Has 30 open bets and free money in the sportsbook",
    wallet: { real: 100_000, bonus: 5_000, free: 2_500 },
  });
  users.push(bettor);
  const coming = matches.filter(({ details }) => details.status === "NOTSTARTED");
  const winners = coming.flatMap((match) => marketsOf(match).flatMap((market) => ({ match, market })));
  const open = winners.filter(({ market }) => market.published && market.is_main_line);
  for (let index = 0; index < 30; index += 1) {
    const legs = [open[index % open.length], ...(index % 3 ? [] : [open[(index + 7) % open.length]])];
    const taken = legs.flatMap((leg): Leg[] => {
      const option = leg?.market.options[index % 2];
      return leg && option ? [{ ...leg, option, odds: option.odds, isSameGame: false, result: "PENDING" }] : [];
    });
    decideBet(takeBet(bettor, { legs: taken, stake: 500, isFree: false }, "NJ"), "CONFIRMED");
  }
}

onReset(() => {
  bets.length = 0;
  count = 0;
  seedBettor();
});
