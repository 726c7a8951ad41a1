import { memo } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useEventStatus, useEventWinningSide } from "../../sports/live/selectors";
import { ScoreboardSports } from "../../sports/scoreboard/scoreboard";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useEventTime, useLiveEventStatus } from "../eventHeader/EventStatus";
import { LiveIcon, SgcBadge, WinTriangle } from "../eventHeader/eventIcons";
import { useIsSgpEnabled } from "../eventHeader/sameGame";
import { getTextColor, Possession, type Side, sides, TeamLogo, TeamScore } from "../eventHeader/teams";
import { getTeamName } from "../markets/names";
import { eventLinkProps, useOpenEvent } from "./useOpenEvent";

type Props = {
  event: SbkEvent;
  /** The event's index in its list. */
  testID?: string;
};

/** Shows a text like "2nd, 12:34 • 2nd & 20, JAX 20", and an icon during the game. */
function StatusLine({ event }: Pick<Props, "event">) {
  const isLive = (useEventStatus(event.id) ?? event.status) === "LIVE";
  const parts = [useEventTime(event), useLiveEventStatus(event)].filter((part) => part?.trim());
  const separator = event.sport.name === ScoreboardSports.BASEBALL ? ", " : " • ";
  // The space keeps the line's height.
  const text = parts.join(separator) || " ";
  return (
    <Row flexShrink={1} alignItems="center" gap="s8">
      <Text variant="bodySmall" color="gray2" numberOfLines={1} flexShrink={1}>
        {text}
      </Text>
      {isLive ? <LiveIcon /> : null}
    </Row>
  );
}

type TeamProps = Props & { side: Side };

function TeamMainInfoRow({ event, side, testID }: TeamProps) {
  return (
    <Row flex={1} alignItems="center" gap="s8">
      <TeamLogo
        event={event}
        side={side}
        shouldShowFallbackLogo={!event.home_team.logo_url || !event.away_team.logo_url}
        marginLeft="s0"
      />
      <Text
        testID={`${side}TeamName-${testID}`}
        variant="titleMedium"
        numberOfLines={1}
        flexShrink={1}
        color={getTextColor(side, useEventWinningSide(event))}
      >
        {getTeamName(event[`${side}_team`])}
      </Text>
      <Possession event={event} side={side} />
    </Row>
  );
}

/** A team with its score. The winner has a mark in the list's margin. */
function TeamLine(props: TeamProps) {
  const { event, side } = props;
  const status = useEventStatus(event.id) ?? event.status;
  return (
    <Row alignItems="center" gap="s16">
      <TeamMainInfoRow {...props} />
      {status === "LIVE" || status === "FINISHED" ? (
        <TeamScore event={event} side={side} variant="titleMedium" fontWeight="700" />
      ) : null}
      {useEventWinningSide(event) === side ? <WinTriangle style={styles.winner} /> : null}
    </Row>
  );
}

/** The row above an event's markets, with its status and teams. Lists need a margin of 16 points for the winner's mark. */
export const EventInfo = memo(function EventInfo({ event, testID = "0" }: Props) {
  const openEvent = useOpenEvent();
  // The service abbreviates same-game combinations as SGP, the app as SGC.
  const hasSameGameCombinations = useIsSgpEnabled(event.is_sgp_enabled);
  return (
    <Touchable {...eventLinkProps(event)} onPress={() => openEvent(event)}>
      <Row alignItems="center" gap="s8" marginBottom="s12">
        <StatusLine event={event} />
        {hasSameGameCombinations ? <SgcBadge /> : null}
      </Row>
      <Box gap="s4">
        {sides.map((side) => (
          <TeamLine key={side} event={event} side={side} testID={testID} />
        ))}
      </Box>
    </Touchable>
  );
});

const styles = StyleSheet.create({ winner: { position: "absolute", right: -16 } });
