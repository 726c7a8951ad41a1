import { aTeam } from "../../sports/sportsbook/fixtures";
import type { PlacedBet, PlacedBetEvent, PlacedBetSelection } from "./placedBets";
import { addSelection } from "./selections/selections";
import { initialState, type SbkBetSlipState, type SelectionInput } from "./slip";
import { changeStake } from "./stakes/bets";
import { BetIds, BetTypes } from "./vocabulary";

type Sample = {
  id: string;
  eventId?: string;
  marketId?: string;
  odds?: number;
  agreedOdds?: number;
  status?: string;
  published?: boolean;
  is_sgp_enabled?: boolean;
};

/** An option with its market and event, in the form that an odds button passes to the slip. */
export function aSelection({
  id,
  eventId = "100",
  marketId = `${id}0`,
  odds = 2,
  agreedOdds,
  status = "OPENED",
  published = true,
  is_sgp_enabled = true,
}: Sample): SelectionInput {
  return {
    option: {
      id,
      description: id,
      odds,
      agreedOdds,
      originalOdds: odds,
      marketId,
      optionType: { code: "HOME" },
      status,
    },
    market: {
      id: marketId,
      description: "Winner",
      eventId,
      marketType: { code: "RESULT" },
      isMicroMarket: false,
      published,
    },
    event: {
      id: eventId,
      start_time: 0,
      status: "NOTSTARTED",
      is_sgp_enabled,
      sport: { id: "1", name: "Basketball" },
      home_team: aTeam("1", "Kings"),
      away_team: aTeam("2", "Bulls"),
    },
  };
}

/** A slip with these selections and other changes. */
export const aSlip = (samples: Sample[], changes: Partial<SbkBetSlipState> = {}): SbkBetSlipState => ({
  ...samples.map(aSelection).reduce(addSelection, initialState),
  ...changes,
});

/** Adds a stake on a single bet or on the combination. */
export const withStake = (state: SbkBetSlipState, betId: string, stake: number) =>
  changeStake(state, betId, stake, `${stake}`, betId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single);

const aLeg = (id: string, result?: PlacedBetSelection["result"]): PlacedBetSelection => ({
  id,
  option: { id, description: "Kings", option_type: { code: "HOME" }, status: "OPENED" },
  market: {
    id: `${id}0`,
    market_type: { code: "RESULT" },
    description: "Winner",
    is_micro_market: false,
    published: true,
  },
  odds: 2,
  result,
});

export const aPlacedEvent = (id: string, ...results: PlacedBetSelection["result"][]): PlacedBetEvent => ({
  id,
  start_time: Date.UTC(2030, 0, 5, 19),
  sport: { id: "1", name: "Basketball" },
  league: { id: "1", name: "NBA" },
  status: "NOTSTARTED",
  home_team: aTeam("1", "Kings"),
  away_team: aTeam("2", "Bulls"),
  selections: results.map((result, index) => aLeg(`${id}${index}`, result)),
});

/** An open combination of two events with a stake of $10. */
export const aPlacedBet = (changes: Partial<PlacedBet> = {}): PlacedBet => ({
  id: "7",
  bet_producer_id: "P7",
  bet_type: "COMBO",
  status: "CONFIRMED",
  stake: 10,
  result: "PENDING",
  amount_won: 0,
  potential_payout: 35,
  requested_odds: 3.5,
  current_odds: 3.5,
  created_at: new Date(2024, 2, 26, 19).getTime(),
  is_kivo_bucks: false,
  selection_count: 2,
  location: "NJ",
  can_be_cashed_out: false,
  has_been_cashed_out: false,
  events: [aPlacedEvent("100", "PENDING"), aPlacedEvent("200", "WON")],
  ...changes,
});
