import {
  aBetEvent,
  aFeaturedBet,
  aLeg,
  aMarket,
  anOption,
  aTeam,
} from "../../../../local-backend/world/sportsbook/records.ts";
import type { PlacedBetSelection } from "../../../sportsbook/betslip/placedBets";
import type { FeaturedBet } from "../../../sportsbook/featuredBets/featuredBets";
import type { SbkMarketType } from "../../../sportsbook/markets/records";

const game = (id: string, away: string, home: string, ...selections: PlacedBetSelection[]) => ({
  ...aBetEvent(id),
  start_time: 1723054243585,
  sport: { id: "3", name: "American Football" },
  league: { id: "4", name: "NFL" },
  away_team: aTeam(away, "NFL"),
  home_team: aTeam(home, "NFL"),
  event_details: { id, home_score: 2, away_score: 4 },
  selections,
});

const winner: SbkMarketType = { code: "RESULT", params: { selections: 2 } };
const total: SbkMarketType = { code: "POINT_OVER_UNDER", params: { selections: 2, line: 44.5 } };

const leg = (id: string, code: "HOME" | "OVER", market_type: SbkMarketType, odds: number) =>
  aLeg(anOption({ id, odds, option_type: { code } }), aMarket({ id: `${id}0`, market_type }));

const sam = "/services/pictures/players/sam.svg";

export const comboFeaturedBet = aFeaturedBet({
  odds: { total_odds: 12, sgp_odds: {} },
  featured_bet_details: {
    bet_name: "New York, New York",
    description: "A description about the combo will go here and can wrap to multiple lines.",
    header_image: sam,
    display_name: "Kivo Sam",
  },
  pre_built_details: { prebuilt_bet_type: "TALENT", sponsor_image: "/services/pictures/leagues/FIZZ.svg" },
  events: [
    game("2", "KC", "LAC", leg("6", "HOME", winner, 2.5)),
    game("22", "NYG", "MIN", leg("66", "HOME", winner, 3.5)),
  ],
});

/** A response with featured bets. */
export const FeaturedBetBEResponse: { data: FeaturedBet[] } = {
  data: [
    comboFeaturedBet,
    aFeaturedBet({
      id: "2",
      odds: { total_odds: 4.5, sgp_odds: { 2: 4.5 } },
      bet_type: "SGP",
      featured_bet_details: { bet_name: "SGP Bet", description: "", header_image: sam, display_name: "Kivo Sam" },
      pre_built_details: { prebuilt_bet_type: "TALENT", sponsor_image: "" },
      events: [game("2", "KC", "LAC", leg("6", "HOME", winner, 2), leg("9", "OVER", total, 2))],
    }),
  ],
};
