import { useState } from "react";
import { Row } from "../../design/primitives/Box";
import { Text, type TextProps } from "../../design/primitives/Text";
import { EventAttributesType } from "../../foundation/graphql/enumerations";
import { useToday } from "../../sports/fantasy/renderDate";
import { createEventDescriptionLabel, type ProjectionStatus, STARTING_SOON } from "../events/eventLabels";
import { type EventV2, findEventAttribute, type Player } from "../events/events";
import { gameUtils } from "../events/gameUtils";
import { useLiveGamePeriod } from "../events/livePeriod";

type Props = {
  event: EventV2 | null | undefined;
  player?: Player;
  /** A pick's current or final value, which replaces the start time. In a live game the period replaces both, if it is known. */
  projectionStatus?: ProjectionStatus | null;
  isVoided?: boolean;
  isSuspended?: boolean;
  viewMode?: "row" | "tile";
  testID?: string;
};

const DOT = " • ";

const textStyles = {
  row: { variant: "bodySmall", lineHeight: 20 },
  tile: { variant: "bodySmaller", lineHeight: 16 },
} as const satisfies Record<string, TextProps>;

function EventRoundIndicator({ event, isVoided }: { event: EventV2; isVoided: boolean }) {
  const round = findEventAttribute(event, EventAttributesType.RoundNumber);
  if (!round) return null;
  return (
    <Text variant="bodySmall" color={isVoided ? "gray4" : "white"}>
      R{round}
      <Text variant="bodySmall" color={isVoided ? "gray4" : "gray2"}>
        {DOT}
      </Text>
    </Text>
  );
}

function EventDescription({
  event,
  player,
  isVoided = false,
  isSuspended = false,
  projectionStatus,
  viewMode = "row",
  testID,
}: Props & { event: EventV2 }) {
  useToday();
  const period = useLiveGamePeriod(event);
  const [hasTwoLines, setHasTwoLines] = useState(false);
  const { versusText, eventTime, tournamentName } = createEventDescriptionLabel({ projectionStatus, event, player });
  const isLive = gameUtils.isLive(event);
  const isHighlighted = isLive && !projectionStatus;
  const isStartingSoon = eventTime === STARTING_SOON;

  const textStyle = textStyles[viewMode];
  const getTextColor = ({ isUrgent }: { isUrgent: boolean }) =>
    gameUtils.getEventInfoTextColor(isVoided, isUrgent, "gray2", isSuspended, viewMode);
  const line = { ...textStyle, color: getTextColor({ isUrgent: false }), numberOfLines: 1 };
  // On a narrow phone or beside a long name, the start would be cut off. It then has its own line.
  return (
    <Row
      flexWrap="wrap"
      justifyContent={viewMode === "tile" ? "center" : undefined}
      columnGap="s4"
      maxWidth="100%"
      onLayout={({ nativeEvent }) => setHasTwoLines(nativeEvent.layout.height > 1.5 * textStyle.lineHeight)}
    >
      {versusText ? (
        <Text {...line}>
          {versusText}
          {/* At the end of a line, the dot is invisible. Without it, the start might fit beside the opponent again. */}
          {eventTime ? (
            <Text {...textStyle} color={hasTwoLines ? "transparent" : line.color}>
              {DOT.trimEnd()}
            </Text>
          ) : null}
        </Text>
      ) : null}
      <Text {...line} testID={testID}>
        <EventRoundIndicator event={event} isVoided={isVoided} />
        <Text
          {...textStyle}
          variant={isHighlighted && viewMode === "row" ? "titleSmall" : textStyle.variant}
          fontWeight={isHighlighted ? "600" : "400"}
          color={getTextColor({ isUrgent: isHighlighted || isStartingSoon })}
        >
          {(isLive && period) || eventTime}
        </Text>
        {tournamentName ? DOT + tournamentName : null}
      </Text>
    </Row>
  );
}

/** Shows a player's opponent and start time, or the game's state. */
export function EventDetails({ event, ...props }: Props) {
  if (event) return <EventDescription event={event} {...props} />;
  return (
    <Text variant={props.viewMode === "tile" ? "labelMedium" : "bodySmall"} color={props.isVoided ? "gray4" : "gray2"}>
      -
    </Text>
  );
}
