import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getTeamName } from "../markets/marketNames";
import { EventSgcInfo, type HudProps } from "./EventHud";
import { EventTime, useEventTime } from "./EventTime";
import { TeamLogo } from "./LogoBox";
import { SbkScoreboard } from "./SbkScoreboard";
import { type Side, sides } from "./TeamScore";
import { WinnerOdds } from "./WinnerOdds";

type TeamProps = { event: SbkEvent; side: Side };

function TeamRow({ event, side }: TeamProps) {
  return (
    <Row alignItems="center" gap="s12">
      <Row flex={1} alignItems="center" gap="s8">
        <TeamLogo event={event} side={side} size={20} marginLeft="s0" />
        <Text variant="titleSmall" numberOfLines={1} flexShrink={1}>
          {getTeamName(event[`${side}_team`])}
        </Text>
      </Row>
      <WinnerOdds event={event} side={side} />
    </Row>
  );
}

/** An event without scores by period: when it starts, who plays, and what a win of each pays. */
const SecondaryEventCard = ({ event }: { event: SbkEvent }) => (
  <Box gap="s6">
    <EventTime event={event} variant="bodySmall" color="gray2" />
    {sides.map((side) => (
      <TeamRow key={side} event={event} side={side} />
    ))}
  </Box>
);

const TimedScoreboard = ({ event }: { event: SbkEvent }) => (
  <SbkScoreboard event={event} matchDetails={useEventTime(event)} />
);

/** The flat header of an event, for leagues that have no big one. */
export const SecondaryEventHud = ({ event, hudHeight, showScoreboard }: HudProps) => (
  <Box height={hudHeight}>
    {showScoreboard ? (
      <Box marginVertical="s16">
        <TimedScoreboard event={event} />
      </Box>
    ) : (
      <Box padding="s16">
        <SecondaryEventCard event={event} />
      </Box>
    )}
    <EventSgcInfo event={event} />
  </Box>
);
