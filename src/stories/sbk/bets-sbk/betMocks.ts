import { aBet, aBetEvent, aLeg, aMarket, anOption, aTeam } from "../../../../local-backend/world/sportsbook/records.ts";
import type { EventDetails } from "../../../sports/live/eventDetails";
import type { PlacedBet, PlacedBetEvent, PlacedBetSelection } from "../../../sportsbook/betslip/placedBets";
import type { SbkMarketType } from "../../../sportsbook/markets/records";

/** Periods may be in any order: the scoreboard sorts them. */
type Period = [name: "FIRST" | "SECOND" | "THIRD" | "FOURTH", home_score: number, away_score: number];

const score = (home_score: number, away_score: number, ...periods: Period[]): EventDetails => ({
  home_score,
  away_score,
  game_clock: { remaining_time_in_period: "0", stopped: false },
  period_name: "POST_GAME",
  period_scores: periods.map(([name, home_score, away_score]) => ({
    period_number: `${name}_PERIOD`,
    home_score,
    away_score,
    type: "basketball",
  })),
});

const winner: SbkMarketType = { code: "RESULT", params: { selections: 2 } };
const halfWinner: SbkMarketType = { code: "HALF_RESULT", params: { selections: 2, half: 1 } };

const leg = (id: string, code: "HOME" | "AWAY", odds: number, market_type = winner) =>
  aLeg(anOption({ id, odds, option_type: { code } }), aMarket({ market_type }));

const game = (away: string, home: string, event_details: EventDetails, ...selections: PlacedBetSelection[]) => ({
  ...aBetEvent(`${away} at ${home}`),
  start_time: 1714096800000,
  away_team: aTeam(away),
  home_team: aTeam(home),
  event_details,
  selections,
});

/** Returns a bet's events with another status and these results for the legs of each. */
const eventsWithResults = ({ events }: PlacedBet, status: string, ...results: PlacedBetSelection["result"][]) =>
  events.map((event) => ({
    ...event,
    status,
    selections: event.selections.map((selection, index) => ({ ...selection, result: results[index] })),
  }));

const withScore = (events: PlacedBetEvent[], event_details: EventDetails) =>
  events.map((event) => ({ ...event, event_details }));

const stakeAndOdds = {
  stake: 1,
  amount_won: 2,
  potential_payout: 2,
  requested_odds: 1.91,
  current_odds: 1.91,
  created_at: 1711494023000,
  settled_at: 1711504927000,
  location: "VA",
};
const won = { status: "SETTLED", result: "WON" } as const;
const lost = { status: "SETTLED", result: "LOST", amount_won: 0 } as const;
const paidWithKivoBucks = { is_kivo_bucks: true, current_odds: 0.91, potential_payout: 0.91 } as const;

export const mockBet = aBet({
  ...stakeAndOdds,
  events: [game("DEN", "LAL", score(105, 112), leg("1", "HOME", 1.83, halfWinner))],
});
export const mockBetWon: PlacedBet = {
  ...mockBet,
  ...won,
  events: withScore(
    eventsWithResults(mockBet, "FINISHED", "WON"),
    score(105, 112, ["FIRST", 33, 23], ["THIRD", 22, 30], ["FOURTH", 30, 33], ["SECOND", 20, 26]),
  ),
};
export const mockBetLost: PlacedBet = { ...mockBet, ...lost, events: eventsWithResults(mockBet, "FINISHED", "LOST") };
export const mockBetLive: PlacedBet = {
  ...mockBet,
  events: withScore(eventsWithResults(mockBet, "LIVE", "PENDING"), {
    ...score(56, 49, ["FIRST", 33, 23], ["SECOND", 20, 26]),
    period_name: "SECOND_PERIOD",
  }),
};
export const mockBetVoided: PlacedBet = { ...mockBet, result: "CANCELLED" };
export const mockBetKivoBucks: PlacedBet = { ...mockBet, ...paidWithKivoBucks };

const kingsAtPelicans = score(105, 98, ["FOURTH", 24, 26], ["THIRD", 30, 21], ["SECOND", 25, 27], ["FIRST", 26, 24]);
const bullsAtHeat = score(112, 91, ["FOURTH", 25, 20], ["THIRD", 29, 22], ["SECOND", 24, 26], ["FIRST", 34, 23]);

export const mockBetCombo = aBet({
  ...stakeAndOdds,
  events: [
    game("SAC", "NOP", kingsAtPelicans, leg("2", "HOME", 1.95)),
    game("CHI", "MIA", bullsAtHeat, leg("3", "AWAY", 2.05)),
  ],
});
export const mockBetComboWon: PlacedBet = {
  ...mockBetCombo,
  ...won,
  events: eventsWithResults(mockBetCombo, "FINISHED", "WON"),
};
export const mockBetComboLost: PlacedBet = {
  ...mockBetCombo,
  ...lost,
  events: eventsWithResults(mockBetCombo, "FINISHED", "LOST"),
};
export const mockBetComboLive: PlacedBet = {
  ...mockBetCombo,
  events: eventsWithResults(mockBetCombo, "LIVE", "PENDING"),
};
export const mockBetComboVoided: PlacedBet = {
  ...mockBetCombo,
  result: "CANCELLED",
  events: eventsWithResults(mockBetCombo, "NOTSTARTED", "CANCELLED"),
};
export const mockBetComboKivoBucks: PlacedBet = { ...mockBetCombo, ...paidWithKivoBucks };

export const mockBetScript = aBet({
  ...stakeAndOdds,
  events: [game("SAC", "NOP", kingsAtPelicans, leg("4", "HOME", 1.95), leg("5", "HOME", 1.94))],
});
export const mockBetScriptWon: PlacedBet = {
  ...mockBetScript,
  ...won,
  events: eventsWithResults(mockBetScript, "FINISHED", "WON", "WON"),
};
export const mockBetScriptLost: PlacedBet = {
  ...mockBetScript,
  ...lost,
  events: eventsWithResults(mockBetScript, "FINISHED", "LOST", "WON"),
};
export const mockBetScriptLive: PlacedBet = {
  ...mockBetScript,
  events: eventsWithResults(mockBetScript, "LIVE", "PENDING", "PENDING"),
};
export const mockBetScriptVoided: PlacedBet = {
  ...mockBetScript,
  result: "CANCELLED",
  events: eventsWithResults(mockBetScript, "NOTSTARTED", "CANCELLED", "CANCELLED"),
};
export const mockBetScriptKivoBucks: PlacedBet = { ...mockBetScript, ...paidWithKivoBucks };
