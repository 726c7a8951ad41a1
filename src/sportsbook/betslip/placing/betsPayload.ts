import type { Channel } from "../../../foundation/config/environment";
import type { Leg, PricedBet } from "../pricedSlipTypes";

type Common = { currency: string; channel: Channel };

/** The service's names for bets with one leg, two legs and so on. */
const BET_TYPE_NAMES = [
  "SINGLE",
  "DOUBLE",
  "TREBLE",
  "FOURFOLD",
  "FIVEFOLD",
  "SIXFOLD",
  "SEVENFOLD",
  "EIGHTFOLD",
  "NINEFOLD",
  "TENFOLD",
  "ELEVENFOLD",
  "TWELVEFOLD",
  "THIRTEENFOLD",
  "FOURTEENFOLD",
  "FIFTEENFOLD",
  "SIXTEENFOLD",
  "SEVENTEENFOLD",
  "EIGHTEENFOLD",
  "NINETEENFOLD",
  "TWENTYFOLD",
];

const describeLeg = ({ selection, odds, isSameGame }: Leg) => ({
  selection_type: isSameGame ? "BETBUILDER" : "WIN",
  parts: [
    {
      fixture_id: selection.eventId,
      side_bet_id: selection.marketId,
      winner_id: selection.id,
      type: "WIN",
      order: 1,
      odds,
      starting_price: false,
      best_odds_guaranteed: false,
    },
  ],
});

const describeBet = ({ legs, stake, isKivoBucks }: PricedBet, common: Common) => ({
  ...common,
  // The service's currency for free money.
  currency: isKivoBucks ? "FRE" : common.currency,
  is_fixed_odds: true,
  bet_type: BET_TYPE_NAMES[legs.length - 1],
  stake_per_line: stake,
  use_free_money: isKivoBucks,
  selections: legs.map(describeLeg),
});

/** Returns the request body that places these bets at their current odds. */
export const generateBetsPayload = (user_id: string, bets: readonly PricedBet[], geotoken: string, common: Common) => ({
  customer: { user_id, geotoken },
  bets: bets.map((bet) => describeBet(bet, common)),
});

export type BetsPayload = ReturnType<typeof generateBetsPayload>;
