import { memo } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { getSportKey } from "../../sports/live/periods";
import { useEventStatus, useEventWinningSide } from "../../sports/live/selectors";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useEventTime } from "../eventHeader/EventTime";
import { useLiveEventStatus } from "../eventHeader/LiveEventStatus";
import { TeamLogo } from "../eventHeader/LogoBox";
import { Possession } from "../eventHeader/Possession";
import { getTextColor, type Side, sides, TeamScore } from "../eventHeader/TeamScore";
import { getTeamColors } from "../eventHeader/teamColors";
import { WinnerOdds } from "../eventHeader/WinnerOdds";
import { WinTriangle } from "../eventHeader/WinTriangle";
import { GradientBackgroundGameTray } from "./GradientBackground";
import { linkToEvent } from "./useOpenEvent";

type Props = {
  event: SbkEvent;
  navigateToEvent?: (event: SbkEvent) => void;
  /** The event's place in its list. */
  testID?: string;
};

const ROW_HEIGHT = 36;

/** "Today, 7:05 PM", "2nd, 12:34", "Top 5, 2 Outs". */
function EventCardHeader({ event, isLive }: { event: SbkEvent; isLive: boolean }) {
  const time = useEventTime(event);
  const details = useLiveEventStatus(event);
  // Down and distance have no room here.
  const hasDetails = details && getSportKey(event.sport) !== "american_football";
  return (
    <Text variant="bodySmall" numberOfLines={1} marginBottom="s8" color={isLive ? "gray1" : "gray2"}>
      {hasDetails ? `${time}, ${details}` : time}
    </Text>
  );
}

function TeamRow({ event, side, testID }: { event: SbkEvent; side: Side; testID: string }) {
  return (
    <Row flex={1} alignItems="center" gap="s8">
      <TeamLogo event={event} side={side} />
      <Text
        testID={`eventCard${side === "away" ? "Away" : "Home"}Team-${testID}`}
        variant="titleSmall"
        numberOfLines={1}
        flexShrink={1}
        color={getTextColor(side, useEventWinningSide(event))}
      >
        {event[`${side}_team`].short_code}
      </Text>
      <Possession event={event} side={side} />
    </Row>
  );
}

/** An event on 162 points: both teams, with what a win of each pays, and once it has begun with the score. */
export const EventCard = memo(function EventCard({ event, navigateToEvent, testID = "0" }: Props) {
  const status = useEventStatus(event.id) ?? event.status;
  const isLive = status === "LIVE";
  const hasBegun = isLive || status === "FINISHED";
  const winningSide = useEventWinningSide(event);
  const { homePrimary, awayPrimary } = getTeamColors(event);
  return (
    <Box width={162} testID={`eventCard-${testID}-${isLive}`}>
      <EventCardHeader event={event} isLive={isLive} />
      <Touchable {...linkToEvent(event)} onPress={() => navigateToEvent?.(event)} style={styles.teams}>
        <GradientBackgroundGameTray
          homeBackgroundColor={homePrimary}
          awayBackgroundColor={awayPrimary}
          rowHeight={ROW_HEIGHT}
        />
        {sides.map((side) => (
          <Row key={side} height={ROW_HEIGHT} alignItems="center">
            <TeamRow event={event} side={side} testID={testID} />
            {hasBegun ? (
              <TeamScore event={event} side={side} variant="titleSmall" fontWeight="700" />
            ) : (
              <WinnerOdds event={event} side={side} />
            )}
            <Box width={8} alignItems="flex-end">
              {winningSide === side ? <WinTriangle width={6} height={6} /> : null}
            </Box>
          </Row>
        ))}
      </Touchable>
    </Box>
  );
});

const styles = StyleSheet.create({
  teams: { borderRadius: 12, backgroundColor: designSystem.colors.gray6 },
});
