import { clock } from "../../core/clock.ts";
import { findUser } from "../users.ts";
import { moveMoney } from "../wallets.ts";
import { type Bet, oddsOf, payoutOf } from "./bets.ts";
import { sameGameOdds } from "./sameGame.ts";

/** What the house keeps of a bet that ends early. */
const houseShare = 0.1;

/** So many milliseconds an offer holds, however the game goes on. */
const offerHolds = 10_000;

const offers = new WeakMap<Bet, { cents: number; toldAt: number }>();

export const canBeCashedOut = ({ status, taken }: Bet) => status === "CONFIRMED" && !taken.free;

/** What the legs that are still open would pay if they were taken now. */
function oddsNow({ legs }: Bet) {
  const open = legs.filter(({ result }) => result === "PENDING");
  return oddsOf(
    open.map((leg) => {
      const group = open.filter(({ isSameGame, match }) => isSameGame && match === leg.match);
      return { ...leg, odds: (group.length > 1 && sameGameOdds(group)) || leg.option.odds };
    }),
  );
}

/** Makes an offer, in whole cents: the one that follows from the games, or another one. */
export function offerCashOut(bet: Bet, cents = Math.round((payoutOf(bet) / oddsNow(bet)) * (1 - houseShare))) {
  offers.set(bet, { cents, toldAt: clock.now() });
  return cents;
}

/** The offer that still holds. */
export function heldOffer(bet: Bet) {
  const offer = offers.get(bet);
  return offer && clock.now() - offer.toldAt <= offerHolds ? offer.cents : undefined;
}

/** Pays a bet before its games are over. Its open legs will never be decided. */
export function cashOut(bet: Bet, cents: number) {
  const user = findUser(bet.userId);
  if (!user || !canBeCashedOut(bet)) return;
  Object.assign(bet, { status: "SETTLED", result: "CASHEDOUT", won: cents, settledAt: clock.now() });
  for (const leg of bet.legs) if (leg.result === "PENDING") leg.result = undefined;
  moveMoney({ user, wallet: "wallet", cents, kind: "bet cashed out", reference: bet.id });
}
