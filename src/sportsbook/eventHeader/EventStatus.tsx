import { Text, TextPart, type TextProps } from "../../design/primitives/Text";
import { t } from "../../foundation/texts/texts";
import { renderDate } from "../../sports/fantasy/renderDate";
import { formatNewestPeriod, formatSportPeriodDetails } from "../../sports/live/periods";
import { newestDetails, newestField, newestStatus } from "../../sports/live/selectors";
import { useLiveEventDetails } from "../../sports/live/useEventDetailsCache";
import { formatEventScores, formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { SbkEvent, SbkGame } from "../../sports/sportsbook/events";

/** Returns "Today, 7:05 PM", "2nd, 12:34" or "Final". */
export const useEventTime = (event: SbkEvent) =>
  useLiveEventDetails((state) => {
    const status = newestStatus(event, state);
    if (status === "FINISHED") return t("final");
    // The space keeps the line's height until the period is known.
    if (status === "LIVE") return formatNewestPeriod(event, state) || " ";
    return renderDate(new Date(event.start_time));
  });

type Props = Omit<TextProps, "children"> & { event: SbkEvent };

export const EventTime = ({ event, ...textProps }: Props) => <Text {...textProps}>{useEventTime(event)}</Text>;

/** Returns details of a live game like "2nd & 20, JAX 20" or "2 Outs". */
export const useLiveEventStatus = (event: SbkEvent) =>
  useLiveEventDetails((state) =>
    newestStatus(event, state) === "LIVE"
      ? formatSportPeriodDetails(event, newestField(event, "sport_specific", state))
      : null,
  );

export const LiveEventStatus = ({ event, ...textProps }: Props) => (
  <Text {...textProps}>{useLiveEventStatus(event)}</Text>
);

/** Returns a title like "BUL 12 @ KIN 9 • 2nd, 12:34". */
export const useFormatEventHeader = (event: SbkGame) =>
  useLiveEventDetails((state) => {
    const isLive = newestStatus(event, state) === "LIVE";
    const teams = isLive
      ? formatEventScores({ ...event, event_details: newestDetails(event, state) })
      : formatEventTeams(event);
    // A finished game still has a period, like "Ended". Before the game there is none.
    const moment = formatNewestPeriod(event, state) || renderDate(new Date(event.start_time));
    return [teams, moment].filter(Boolean).join(" • ");
  });

/** To be placed inside a `Text`. Only this part renders again when the score or the time changes, not what surrounds it. */
export const EventHeaderText = ({ event }: { event: SbkGame }) => <TextPart>{useFormatEventHeader(event)}</TextPart>;
