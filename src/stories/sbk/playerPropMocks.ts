/*
 * Builds one event and two player prop markets from the record makers of the local back end. Both
 * markets get the same player, and that player gets the same team value as the event's away side.
 */
import { aMarket, anEvent, anOption, aPlayer, aTeam } from "../../../local-backend/world/sportsbook/records.ts";

const away_team = aTeam("JAX", "NFL");

export const event = anEvent({
  start_time: 1728826200000,
  sport: { id: "281", name: "American Football" },
  league: { id: "", name: "NFL" },
  home_team: aTeam("CHI", "NFL"),
  away_team,
  is_sgp_enabled: false,
});

const player = aPlayer({ first_name: "First", last_name: "Last", position: "", team: away_team });
/**
 * The code becomes both the id and the option type, so codes must differ within a market, as OVER
 * and UNDER do.
 */
const optionWithCode = (code: string, odds: number) => anOption({ id: code, odds, option_type: { code } });

export const passingYardsMarket = aMarket({
  id: "1032409302804801943",
  layout: "player_prop_standard",
  market_type: { code: "PLAYER_PASSING_YARDS_OVER_UNDER", params: { line: 242.5 } },
  options: [optionWithCode("OVER", 1.91), optionWithCode("UNDER", 1.91)],
  player,
});

export const passingYardsAltMarket = aMarket({
  id: "1032409302804801841",
  layout: "player_prop_list",
  market_type: { code: "PLAYER_PASSING_YARDS_MILESTONE", params: { milestone_yards: 300 } },
  options: [optionWithCode("YES", 4.6), optionWithCode("NO", 1.21)],
  is_main_line: false,
  player,
});
