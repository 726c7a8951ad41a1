import { renderDate } from "../../sports/fantasy/renderDate";
import { formatNewestPeriod } from "../../sports/live/periods";
import { newestDetails, newestStatus } from "../../sports/live/selectors";
import { useLiveMatches } from "../../sports/live/useEventDetailsCache";
import { formatEventScores, formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { SbkGame } from "../../sports/sportsbook/events";

/** "BUL 12 @ KIN 9 • 2nd, 12:34". */
export const useFormatEventHeader = (event: SbkGame) =>
  useLiveMatches((state) => {
    const isLive = newestStatus(event, state) === "LIVE";
    const teams = isLive
      ? formatEventScores({ ...event, event_details: newestDetails(event, state) })
      : formatEventTeams(event);
    const moment = formatNewestPeriod(event, state) || renderDate(new Date(event.start_time));
    return [teams, moment].filter(Boolean).join(" • ");
  });
