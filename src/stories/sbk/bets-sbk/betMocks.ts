import type { EventDetails, PeriodScore } from "../../../sports/live/eventDetails";
import type { PlacedBet, PlacedBetEvent, PlacedBetSelection } from "../../../sportsbook/betslip/placedBets";
import type { SbkMarketType } from "../../../sportsbook/markets/records";
import { mockTeam } from "../mockTeam";

const lakers = mockTeam("1032312131800149001", "LAL", "Los Angeles Lakers", "#552583", "#FDB927");
const nuggets = mockTeam("1032312131800149002", "DEN", "Denver Nuggets", "#0E2240", "#FEC524");
const pelicans = mockTeam("1032312131800149003", "NOP", "New Orleans Pelicans", "#0C2340", "#C8102E");
const kings = mockTeam("1032312131800149004", "SAC", "Sacramento Kings", "#5A2B81", "#63727A");
const heat = mockTeam("1032312131800149005", "MIA", "Miami Heat", "#98002E", "#F9A01B");
const bulls = mockTeam("1032312131800149006", "CHI", "Chicago Bulls", "#CE1141", "#000000");

type Period = "FIRST" | "SECOND" | "THIRD" | "FOURTH";

const scored = (period: Period, home_score: number, away_score: number): PeriodScore => ({
  home_score,
  away_score,
  period_number: `${period}_PERIOD`,
  type: "basketball",
});

const details = (home_score: number, away_score: number, period_scores?: PeriodScore[]): EventDetails => ({
  id: "1",
  home_score,
  away_score,
  game_clock: { remaining_time_in_period: "0", stopped: false },
  period_name: "POST_GAME",
  period_scores,
});

const halfWinner: SbkMarketType = { code: "HALF_RESULT", params: { selections: 2, half: 1 } };
const winner: SbkMarketType = { code: "RESULT", params: { selections: 2 } };

const leg = (id: string, side: "HOME" | "AWAY", market_type: SbkMarketType, odds: number): PlacedBetSelection => ({
  id: `103231213180015${id}`,
  option: {
    id: `103231213180016${id}`,
    description: side,
    option_type: { code: side, params: {} },
    status: "OPENED",
  },
  market: { id: "17114940", market_type, description: "", is_micro_market: false, published: false },
  odds,
  result: "PENDING",
});

const game = (id: string, told: Pick<PlacedBetEvent, "home_team" | "away_team" | "event_details" | "selections">) => ({
  id,
  start_time: 1714096800000,
  sport: { id: "235", name: "Basketball" },
  league: { id: "34230", name: "NBA" },
  status: "NOTSTARTED",
  ...told,
});

/** The events of a bet in another state, with these results of the legs that it has in each. */
const eventsOf = ({ events }: PlacedBet, status: string, ...results: PlacedBetSelection["result"][]) =>
  events.map((event) => ({
    ...event,
    status,
    selections: event.selections.map((selection, index) => ({ ...selection, result: results[index] })),
  }));

const won = { status: "SETTLED", result: "WON" } as const;
const lost = { status: "SETTLED", result: "LOST", amount_won: 0 } as const;
const ofKivoBucks = { is_kivo_bucks: true, current_odds: 0.91, potential_payout: 0.91 } as const;

export const mockBet: PlacedBet = {
  id: "1",
  bet_producer_id: "11",
  bet_type: "SINGLE",
  status: "CONFIRMED",
  stake: 1,
  result: "PENDING",
  amount_won: 2,
  potential_payout: 2,
  requested_odds: 1.91,
  current_odds: 1.91,
  created_at: 1711494023000,
  is_kivo_bucks: false,
  selection_count: 1,
  location: "VA",
  settled_at: 1711504927000,
  can_be_cashed_out: false,
  has_been_cashed_out: false,
  events: [
    game("1032312131800150001", {
      home_team: lakers,
      away_team: nuggets,
      event_details: details(105, 112),
      selections: [leg("0001", "HOME", halfWinner, 1.83)],
    }),
  ],
};

/** How the game of the single bet stands. */
const withDetails = (events: PlacedBetEvent[], event_details: EventDetails) =>
  events.map((event) => ({ ...event, event_details }));

export const mockBetWon: PlacedBet = {
  ...mockBet,
  ...won,
  events: withDetails(
    eventsOf(mockBet, "FINISHED", "WON"),
    details(105, 112, [
      scored("FIRST", 33, 23),
      scored("THIRD", 22, 30),
      scored("FOURTH", 30, 33),
      scored("SECOND", 20, 26),
    ]),
  ),
};
export const mockBetLost: PlacedBet = { ...mockBet, ...lost, events: eventsOf(mockBet, "FINISHED", "LOST") };
export const mockBetLive: PlacedBet = {
  ...mockBet,
  events: withDetails(eventsOf(mockBet, "LIVE", "PENDING"), {
    ...details(56, 49, [scored("FIRST", 33, 23), scored("SECOND", 20, 26)]),
    period_name: "SECOND_PERIOD",
  }),
};
export const mockBetVoided: PlacedBet = { ...mockBet, result: "CANCELLED" };
export const mockBetKivoBucks: PlacedBet = { ...mockBet, ...ofKivoBucks };

const kingsAtPelicans = {
  home_team: pelicans,
  away_team: kings,
  event_details: details(105, 98, [
    scored("FOURTH", 24, 26),
    scored("THIRD", 30, 21),
    scored("SECOND", 25, 27),
    scored("FIRST", 26, 24),
  ]),
};

export const mockBetCombo: PlacedBet = {
  ...mockBet,
  bet_type: "COMBO",
  selection_count: 2,
  events: [
    game("1032312131800150002", { ...kingsAtPelicans, selections: [leg("0002", "HOME", winner, 1.95)] }),
    game("1032312131800150003", {
      home_team: heat,
      away_team: bulls,
      event_details: details(112, 91, [
        scored("FOURTH", 25, 20),
        scored("THIRD", 29, 22),
        scored("SECOND", 24, 26),
        scored("FIRST", 34, 23),
      ]),
      selections: [leg("0003", "AWAY", winner, 2.05)],
    }),
  ],
};
export const mockBetComboWon: PlacedBet = {
  ...mockBetCombo,
  ...won,
  events: eventsOf(mockBetCombo, "FINISHED", "WON"),
};
export const mockBetComboLost: PlacedBet = {
  ...mockBetCombo,
  ...lost,
  events: eventsOf(mockBetCombo, "FINISHED", "LOST"),
};
export const mockBetComboLive: PlacedBet = { ...mockBetCombo, events: eventsOf(mockBetCombo, "LIVE", "PENDING") };
export const mockBetComboVoided: PlacedBet = {
  ...mockBetCombo,
  result: "CANCELLED",
  events: eventsOf(mockBetCombo, "NOTSTARTED", "CANCELLED"),
};
export const mockBetComboKivoBucks: PlacedBet = { ...mockBetCombo, ...ofKivoBucks };

export const mockBetScript: PlacedBet = {
  ...mockBet,
  bet_type: "SCRIPT",
  selection_count: 2,
  events: [
    game("1032312131800150002", {
      ...kingsAtPelicans,
      selections: [leg("0004", "HOME", winner, 1.95), leg("0005", "HOME", winner, 1.94)],
    }),
  ],
};
export const mockBetScriptWon: PlacedBet = {
  ...mockBetScript,
  ...won,
  events: eventsOf(mockBetScript, "FINISHED", "WON", "WON"),
};
export const mockBetScriptLost: PlacedBet = {
  ...mockBetScript,
  ...lost,
  events: eventsOf(mockBetScript, "FINISHED", "LOST", "WON"),
};
export const mockBetScriptLive: PlacedBet = {
  ...mockBetScript,
  events: eventsOf(mockBetScript, "LIVE", "PENDING", "PENDING"),
};
export const mockBetScriptVoided: PlacedBet = {
  ...mockBetScript,
  result: "CANCELLED",
  events: eventsOf(mockBetScript, "NOTSTARTED", "CANCELLED", "CANCELLED"),
};
export const mockBetScriptKivoBucks: PlacedBet = { ...mockBetScript, ...ofKivoBucks };
