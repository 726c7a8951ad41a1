import { Text, type TextProps } from "../../design/primitives/Text";
import { newestField, newestStatus } from "../../sports/live/selectors";
import { useLiveMatches } from "../../sports/live/useEventDetailsCache";
import { formatSportPeriodDetails } from "../../sports/scoreboard/formatSportPeriodDetails";
import type { SbkEvent } from "../../sports/sportsbook/events";

/** What the sport tells of a live game beside its period: "2nd & 20, JAX 20", "2 Outs". Null before and after. */
export const useLiveEventStatus = (event: SbkEvent) =>
  useLiveMatches((state) =>
    newestStatus(event, state) === "LIVE"
      ? formatSportPeriodDetails(event, newestField(event, "sport_specific", state))
      : null,
  );

type Props = Omit<TextProps, "children"> & { event: SbkEvent };

export const LiveEventStatus = ({ event, ...textProps }: Props) => (
  <Text {...textProps}>{useLiveEventStatus(event)}</Text>
);
