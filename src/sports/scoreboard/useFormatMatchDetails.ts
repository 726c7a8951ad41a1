import { formatNewestPeriod } from "../live/periods";
import { newestField, newestStatus } from "../live/selectors";
import { useLiveMatches } from "../live/useEventDetailsCache";
import type { SbkGame } from "../sportsbook/events";
import { formatSportPeriodDetails } from "./formatSportPeriodDetails";
import { ScoreboardSports } from "./scoreboard";

/** Where a game stands, in one line: "2nd, 5:23 • 1st & 10, KC 35", "Top 5, 2 Outs". Empty before it and after it. */
export const useFormatMatchDetails = (event: SbkGame) =>
  useLiveMatches((state) => {
    const period = newestStatus(event, state) !== "FINISHED" && formatNewestPeriod(event, state);
    if (!period) return "";
    const details = formatSportPeriodDetails(event, newestField(event, "sport_specific", state));
    const separator = event.sport.name === ScoreboardSports.AMERICAN_FOOTBALL ? " • " : ", ";
    return details ? period + separator + details : period;
  });
