import type { EventDetails } from "../../sports/live/eventDetails";
import type { SbkEvent } from "../../sports/sportsbook/events";
import * as hud from "./eventHudMocks";
import { finished, finishedDraw, notStarted } from "./eventHudMocks";

/** Also changes the time and the odds. */
const withTeamNames = (event: SbkEvent, details?: EventDetails): SbkEvent => ({
  ...event,
  start_time: 1713114000000,
  home_team: { ...event.home_team, name: "Home Team Name" },
  away_team: { ...event.away_team, name: "Away Team Name" },
  home_team_winner_odds: 1,
  away_team_winner_odds: 1,
  event_details: { ...event.event_details, id: event.id, ...details },
});

export const basketballEventLive = withTeamNames(hud.basketballEventLive);
export const basketballPreGameEvent = notStarted(basketballEventLive);
export const basketballFinishedEvent = finished(basketballEventLive);
export const basketballFinishedDrawEvent = finishedDraw(basketballEventLive, { score: 20 });

export const hockeyLiveEvent = withTeamNames(hud.hockeyLiveEvent, { away_score: 2 });
export const hockeyNotStartedEvent = notStarted(hockeyLiveEvent);
export const hockeyFinishedEvent = finished(hockeyLiveEvent);
export const hockeyFinishedDrawEvent = finishedDraw(hockeyLiveEvent, { score: 20 });

export const footballLiveEvent = withTeamNames(hud.footballLiveEvent, { period_name: "PERIOD_1" });
export const footballNotStartedEvent = notStarted(footballLiveEvent);
export const footballFinishedEvent = finished(footballLiveEvent);
export const footballFinishedDrawEvent = finishedDraw(footballLiveEvent, { score: 20 });

export const baseballLiveEvent = withTeamNames(hud.baseballLiveEvent, { home_score: 6 });
export const baseballNotStartedEvent = notStarted(baseballLiveEvent);
export const baseballFinishedEvent = finished(baseballLiveEvent);
export const baseballFinishedDrawEvent = finishedDraw(baseballLiveEvent, { score: 20 });
