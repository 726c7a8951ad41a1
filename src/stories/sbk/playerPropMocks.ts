import type { SbkEvent, SbkTeam } from "../../sports/sportsbook/events";
import type { SbkMarket, SbkOption, SbkPlayer } from "../../sportsbook/markets/records";

const away_team: SbkTeam = {
  id: "1032312131800149283",
  name: "Jacksonville Jaguars",
  alias: "JAX",
  short_code: "JAX",
  primary_color: "#006778",
  secondary_color: "#9F792C",
  logo_url: "/services/pictures/teams/JAX-006778-9F792C.svg",
};

export const event: SbkEvent = {
  id: "1032409202700785626",
  status: "NOTSTARTED",
  start_time: 1728826200000,
  sport: { id: "281", name: "American Football" },
  league: { id: "", name: "NFL" },
  home_team: {
    id: "1032312131800149394",
    name: "Chicago Bears",
    alias: "CHI",
    short_code: "CHI",
    primary_color: "#0B162A",
    secondary_color: "#C83803",
    logo_url: "/services/pictures/teams/CHI-0B162A-C83803.svg",
  },
  away_team,
  home_team_winner_odds: 1.89,
  away_team_winner_odds: 1.94,
  is_sgp_enabled: false,
  market_categories: [],
  event_details: {
    id: "1032409202700785626",
    suppliers: [{ feed: "HUDDLE", external_id: "5d0f2b64-6b0e-4c1c-9a53-2f7c5e1d8a90" }],
    sequence_number: 1,
    change_type: "SgpUpdate",
    status: "NOTSTARTED",
    home_score: 0,
    away_score: 0,
  },
};

const player: SbkPlayer = {
  id: "1032406052001628755",
  first_name: "First",
  last_name: "Last",
  position: "",
  team: away_team,
};

const anOption = (market_id: string, id: string, code: string, odds: number): SbkOption => ({
  id,
  market_id,
  description: code,
  odds,
  option_type: { code, params: {} },
  status: "OPENED",
});

const passingYardsId = "1032409302804801943";

/** A total with both sides of it. */
export const passingYardsMarket: SbkMarket = {
  id: passingYardsId,
  event_id: event.id,
  description: "PLAYER_PASSING_YARDS_OVER_UNDER 242.5",
  layout: "player_prop_standard",
  market_type: {
    code: "PLAYER_PASSING_YARDS_OVER_UNDER",
    params: { line: 242.5, player_id: "-16758364", selections: 2, team_id: away_team.id },
  },
  options: [
    anOption(passingYardsId, "1032410012910083241", "OVER", 1.91),
    anOption(passingYardsId, "1032410012910083242", "UNDER", 1.91),
  ],
  player,
  status: "OPENED",
  published: true,
  is_main_line: true,
  is_micro_market: false,
};

const passingYardsAltId = "1032409302804801841";

/** A milestone that is reached or not. */
export const passingYardsAltMarket: SbkMarket = {
  ...passingYardsMarket,
  id: passingYardsAltId,
  description: "PLAYER_PASSING_YARDS_MILESTONE",
  layout: "player_prop_list",
  market_type: {
    code: "PLAYER_PASSING_YARDS_MILESTONE",
    params: { milestone_yards: 300, player_id: "-16758364", selections: 2, team_id: away_team.id },
  },
  options: [
    anOption(passingYardsAltId, "1032410012910082989", "YES", 4.6),
    anOption(passingYardsAltId, "1032410012910082990", "NO", 1.21),
  ],
  is_main_line: false,
};
