import type { PlacedBetEvent, PlacedBetSelection } from "../../../sportsbook/betslip/placedBets";
import type { FeaturedBet } from "../../../sportsbook/featuredBets/featuredBets";
import type { SbkMarketType } from "../../../sportsbook/markets/records";
import { mockTeam } from "../mockTeam";

const chargers = mockTeam("1", "LAC", "Los Angeles Chargers", "#0080C6", "#FFC20E");
const chiefs = mockTeam("2", "KC", "Kansas City Chiefs", "#E31837", "#FFB81C");
const vikings = mockTeam("3", "MIN", "Minnesota Vikings", "#4F2683", "#FFC62F");
const giants = mockTeam("4", "NYG", "New York Giants", "#0B2265", "#A71930");

const game = (
  id: string,
  home_team: PlacedBetEvent["home_team"],
  away_team: PlacedBetEvent["away_team"],
  selections: PlacedBetSelection[],
): PlacedBetEvent => ({
  id,
  status: "NOTSTARTED",
  start_time: 1723054243585,
  sport: { id: "3", name: "American Football" },
  league: { id: "4", name: "NFL" },
  home_team,
  away_team,
  event_details: { id, home_score: 2, away_score: 4 },
  selections,
});

const winner: SbkMarketType = { code: "RESULT", params: { selections: 2 } };
const total: SbkMarketType = { code: "POINT_OVER_UNDER", params: { selections: 2, line: 44.5 } };

const leg = (
  [id, optionId, marketId]: [selection: string, option: string, market: string],
  code: "HOME" | "OVER",
  market_type: SbkMarketType,
  odds: number,
): PlacedBetSelection => ({
  id,
  option: { id: optionId, description: "", option_type: { code, params: {} }, status: "OPENED" },
  market: { id: marketId, description: "", market_type, is_micro_market: false, published: true },
  odds,
  result: "PENDING",
});

export const comboFeaturedBet: FeaturedBet = {
  id: "1",
  odds: { total_odds: 12, sgp_odds: {} },
  bet_type: "COMBO",
  featured_bet_details: {
    bet_name: "New York, New York",
    description: "A description about the combo will go here and can wrap to multiple lines.",
    header_image: "/services/pictures/players/sam.svg",
    display_name: "Kivo Sam",
  },
  pre_built_details: { prebuilt_bet_type: "TALENT", sponsor_image: "/services/pictures/leagues/FIZZ.svg" },
  events: [
    game("2", chargers, chiefs, [leg(["5", "6", "7"], "HOME", winner, 2.5)]),
    game("22", vikings, giants, [leg(["55", "66", "77"], "HOME", winner, 3.5)]),
  ],
};

/** What the service answers when it is asked for featured bets. */
export const FeaturedBetBEResponse: { data: FeaturedBet[] } = {
  data: [
    comboFeaturedBet,
    {
      id: "2",
      odds: { total_odds: 4.5, sgp_odds: { 2: 4.5 } },
      bet_type: "SGP",
      featured_bet_details: {
        bet_name: "SGP Bet",
        description: "",
        header_image: "/services/pictures/players/sam.svg",
        display_name: "Kivo Sam",
      },
      pre_built_details: { prebuilt_bet_type: "TALENT", sponsor_image: "" },
      events: [
        game("2", chargers, chiefs, [leg(["5", "6", "7"], "HOME", winner, 2), leg(["8", "9", "10"], "OVER", total, 2)]),
      ],
    },
  ],
};
