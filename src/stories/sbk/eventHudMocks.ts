import { anEvent, aTeam } from "../../../local-backend/world/sportsbook/records.ts";
import type { EventDetails } from "../../sports/live/eventDetails";
import type { SbkEvent } from "../../sports/sportsbook/events";

export const notStarted = (event: SbkEvent): SbkEvent => ({ ...event, status: "NOTSTARTED" });

export const finished = (event: SbkEvent): SbkEvent => ({ ...event, status: "FINISHED" });

export const finishedDraw = (event: SbkEvent, { score }: { score: number }): SbkEvent => ({
  ...finished(event),
  event_details: { ...event.event_details, home_score: score, away_score: score },
});

type Colors = [primary_color: string, secondary_color: string];

// All codes are those of NBA teams, because `aTeam` throws for others.
const teamWithLogo =
  (logo: string) =>
  (code: string, [primary_color, secondary_color]: Colors) => {
    const logo_url = `/services/pictures/teams/${logo}.svg`;
    return aTeam(code, "NBA", { name: "", alias: code, logo_url, primary_color, secondary_color });
  };
const away = teamWithLogo("A-0C2340-77BC1F");
const home = teamWithLogo("H-5A2B81-FFFFFF");

const createLiveEvent = (
  sport: string,
  away_team: SbkEvent["away_team"],
  home_team: SbkEvent["home_team"],
  event_details: EventDetails,
) =>
  anEvent({
    status: "LIVE",
    start_time: 1714652407652,
    sport: { id: "1", name: sport },
    home_team_winner_odds: 2.05,
    away_team_winner_odds: 1.75,
    away_team,
    home_team,
    event_details: {
      game_clock: { remaining_time_in_period: "900", stopped: false },
      period_name: "SECOND_PERIOD",
      ...event_details,
    },
  });

export const basketballEventLive = createLiveEvent(
  "Basketball",
  away("MIN", ["#0C2340", "#77BC1F"]),
  home("SAC", ["#5A2B81", "#63717A"]),
  { away_score: 24, home_score: 20 },
);
export const basketballPreGameEvent = notStarted(basketballEventLive);
export const basketballFinishedEvent = finished(basketballEventLive);

export const hockeyLiveEvent = createLiveEvent(
  "Ice Hockey",
  away("MIL", ["#333F42", "#B4975A"]),
  home("LAL", ["#00788A", "#EA7200"]),
  { away_score: 1, home_score: 1, game_clock: { remaining_time_in_period: "1200", stopped: false } },
);
export const hockeyNotStartedEvent = notStarted(hockeyLiveEvent);
export const hockeyFinishedEvent = finished(hockeyLiveEvent);

export const footballLiveEvent = createLiveEvent(
  "American Football",
  away("MIL", ["#5A1414", "#FFB612"]),
  home("LAL", ["#0076B6", "#B0B7BC"]),
  {
    away_score: 14,
    home_score: 20,
    period_name: "PERIOD_4",
    sport_specific: { ball_possession: "AWAY", down: 2, yardline: 20, yards_remaining_for_drive: 20 },
  },
);
export const footballNotStartedEvent = notStarted(footballLiveEvent);
export const footballFinishedEvent = finished(footballLiveEvent);
export const footballFinishedTieEvent = finishedDraw(footballLiveEvent, { score: 14 });

export const baseballLiveEvent = createLiveEvent(
  "Baseball",
  away("MIL", ["#A71930", "#E3D4AD"]),
  home("LAL", ["#002F6C", "#006BA6"]),
  {
    away_score: 8,
    home_score: 10,
    sport_specific: {
      pitch_count: { balls: 1, strikes: 1 },
      current_inning: 7,
      inning_details: { 7: { outs: 2, status: "TOP" } },
    },
  },
);
export const baseballNotStartedEvent = notStarted(baseballLiveEvent);
export const baseballFinishedEvent = finished(baseballLiveEvent);
