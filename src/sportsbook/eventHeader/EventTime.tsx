import { Text, type TextProps } from "../../design/primitives/Text";
import { t } from "../../foundation/texts/texts";
import { renderDate } from "../../sports/fantasy/renderDate";
import { formatNewestPeriod } from "../../sports/live/periods";
import { newestStatus } from "../../sports/live/selectors";
import { useLiveMatches } from "../../sports/live/useEventDetailsCache";
import type { SbkEvent } from "../../sports/sportsbook/events";

/** "Today, 7:05 PM", "2nd, 12:34" or "Final". */
export const useEventTime = (event: SbkEvent) =>
  useLiveMatches((state) => {
    const status = newestStatus(event, state);
    if (status === "FINISHED") return t("final");
    // A blank keeps the line's height.
    if (status === "LIVE") return formatNewestPeriod(event, state) || " ";
    return renderDate(new Date(event.start_time));
  });

type Props = Omit<TextProps, "children"> & { event: SbkEvent };

export const EventTime = ({ event, ...textProps }: Props) => <Text {...textProps}>{useEventTime(event)}</Text>;
