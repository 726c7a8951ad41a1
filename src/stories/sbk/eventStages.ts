import type { SbkEvent } from "../../sports/sportsbook/events";

export const notStarted = (event: SbkEvent): SbkEvent => ({ ...event, status: "NOTSTARTED" });

export const finished = (event: SbkEvent): SbkEvent => ({ ...event, status: "FINISHED" });

export const finishedDraw = (event: SbkEvent, score: number): SbkEvent => ({
  ...finished(event),
  event_details: { ...event.event_details, home_score: score, away_score: score },
});
