import type { SbkEvent, SbkTeam } from "../../sports/sportsbook/events";
import { finished, finishedDraw, notStarted } from "./eventStages";

const sides = {
  home: { id: "1", name: "", logo_url: "/services/pictures/teams/H-5A2B81-FFFFFF.svg" },
  away: { id: "102170106180018879", name: "", logo_url: "/services/pictures/teams/A-0C2340-77BC1F.svg" },
};
const aTeam = (
  side: keyof typeof sides,
  short_code: string,
  primary_color: string,
  secondary_color: string,
): SbkTeam => ({ ...sides[side], alias: short_code, short_code, primary_color, secondary_color });

const details = {
  id: "0000000000000000001",
  home_score: 20,
  away_score: 24,
  game_clock: { remaining_time_in_period: "900", stopped: false },
  period_name: "SECOND_PERIOD",
  sport_specific: {},
};

export const basketballEventLive: SbkEvent = {
  // No game of the local back end, whose live details would show instead.
  id: "1032404052700000035",
  status: "LIVE",
  start_time: 1714652407652,
  sport: { id: "235", name: "Basketball" },
  league: { id: "34230", name: "NBA" },
  home_team: aTeam("home", "SAC", "#5A2B81", "#63717A"),
  away_team: { ...aTeam("away", "MIN", "#0C2340", "#77BC1F"), id: "2" },
  home_team_winner_odds: 2.05,
  away_team_winner_odds: 1.75,
  is_sgp_enabled: true,
  market_categories: [],
  event_details: details,
};
export const basketballPreGameEvent = notStarted(basketballEventLive);
export const basketballFinishedEvent = finished(basketballEventLive);

export const hockeyLiveEvent: SbkEvent = {
  ...basketballEventLive,
  sport: { id: "1", name: "Ice Hockey" },
  home_team: aTeam("home", "LAL", "#00788A", "#EA7200"),
  away_team: aTeam("away", "MIL", "#333F42", "#B4975A"),
  event_details: {
    ...details,
    home_score: 1,
    away_score: 1,
    game_clock: { remaining_time_in_period: "1200", stopped: false },
  },
};
export const hockeyNotStartedEvent = notStarted(hockeyLiveEvent);
export const hockeyFinishedEvent = finished(hockeyLiveEvent);

export const footballLiveEvent: SbkEvent = {
  ...basketballEventLive,
  sport: { id: "1", name: "American Football" },
  home_team: aTeam("home", "LAL", "#0076B6", "#B0B7BC"),
  away_team: aTeam("away", "MIL", "#5A1414", "#FFB612"),
  event_details: {
    ...details,
    home_score: 20,
    away_score: 14,
    period_name: "PERIOD_4",
    sport_specific: { ball_possession: "AWAY", down: 2, yardline: 20, yards_remaining_for_drive: 20 },
  },
};
export const footballNotStartedEvent = notStarted(footballLiveEvent);
export const footballFinishedEvent = finished(footballLiveEvent);
export const footballFinishedTieEvent = finishedDraw(footballLiveEvent, 14);

export const baseballLiveEvent: SbkEvent = {
  ...basketballEventLive,
  sport: { id: "1", name: "Baseball" },
  home_team: aTeam("home", "LAL", "#002F6C", "#006BA6"),
  away_team: aTeam("away", "MIL", "#A71930", "#E3D4AD"),
  event_details: {
    ...details,
    home_score: 10,
    away_score: 8,
    sport_specific: {
      pitch_count: { balls: 1, strikes: 1 },
      current_inning: 7,
      inning_details: { 7: { outs: 2, status: "TOP" } },
    },
  },
};
export const baseballNotStartedEvent = notStarted(baseballLiveEvent);
export const baseballFinishedEvent = finished(baseballLiveEvent);
