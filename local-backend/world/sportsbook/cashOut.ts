import { clock } from "../../core/clock.ts";
import { findUser } from "../users.ts";
import { changeBalance } from "../wallets.ts";
import { type Bet, oddsOf, payoutOf, sportsbookWallet } from "./bets.ts";
import { sameGameOdds } from "./sameGame.ts";

/** The bookmaker's margin in a cash-out. */
const bookmakerMargin = 0.1;

/** How long an offer is valid, in ms. */
const offerLifetime = 10_000;

const offers = new WeakMap<Bet, { cents: number; madeAt: number }>();

export const canBeCashedOut = ({ status, stakeParts }: Bet) => status === "CONFIRMED" && !stakeParts.free;

/** Returns the current odds of the open legs. */
function currentOddsOf({ legs }: Bet) {
  const openLegs = legs.filter(({ result }) => result === "PENDING");
  const withCurrentOdds = openLegs.map((leg) => {
    const sameGameLegs = leg.isSameGame ? openLegs.filter(({ match }) => match === leg.match) : [];
    const combinedOdds = sameGameLegs.length > 1 ? sameGameOdds(sameGameLegs) : undefined;
    return { ...leg, odds: combinedOdds ?? leg.option.odds };
  });
  // All legs of a same-game group have the group's odds, which `oddsOf` counts once.
  return oddsOf(withCurrentOdds);
}

/** Returns what a cash-out would pay now, in cents. */
export const currentValueOf = (bet: Bet) => Math.round((payoutOf(bet) / currentOddsOf(bet)) * (1 - bookmakerMargin));

/** Makes an offer in cents, by default the bet's current value. */
export function makeOffer(bet: Bet, cents = currentValueOf(bet)) {
  offers.set(bet, { cents, madeAt: clock.now() });
  return cents;
}

/** Returns the offer if it is still valid. */
export function getValidOffer(bet: Bet) {
  const offer = offers.get(bet);
  return offer && clock.now() - offer.madeAt <= offerLifetime ? offer.cents : undefined;
}

/** Pays out a bet before its games are over. Its open legs will never be decided. */
export function cashOut(bet: Bet, cents: number) {
  const user = findUser(bet.userId);
  if (!user || !canBeCashedOut(bet)) return;
  Object.assign(bet, { status: "SETTLED", result: "CASHEDOUT", won: cents, settledAt: clock.now() });
  for (const leg of bet.legs) {
    if (leg.result === "PENDING") leg.result = undefined;
  }
  changeBalance({ user, wallet: sportsbookWallet, cents, kind: "bet cashed out", reference: bet.id });
}
