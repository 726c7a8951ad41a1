import { useStableSelector } from "../../foundation/stores/storeUpdates";
import { newestDetails, newestStatus } from "../live/selectors";
import { useLiveEventDetails } from "../live/useEventDetailsCache";
import type { SbkGame } from "../sportsbook/events";
import { getEventTitle } from "./getEventTitle";
import { getActivePeriodIndex, getFinalScoreColumns, getScoreboard } from "./scoreboard";

/**
 * Returns what a scoreboard shows of an event, updated live. Renders again only when that changes, not with every
 * second of the clock.
 */
export const useScoreBoard = (event: SbkGame) =>
  useLiveEventDetails(
    useStableSelector((state) => {
      const details = newestDetails(event, state);
      const status = newestStatus(event, state);
      const { name: sport } = event.sport;
      const breakdown = getScoreboard(sport, event.league?.name, details);
      return {
        breakdown,
        finalScoreColumns: details ? getFinalScoreColumns(details, sport) : [],
        activePeriodIndex: getActivePeriodIndex(breakdown, details?.period_name),
        eventTitle: getEventTitle({ ...event, status, event_details: details }),
        isLive: status === "LIVE",
        isEventFinished: status === "FINISHED",
      };
    }),
  );
