import { memo, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { softCircleGradient } from "../../design/primitives/softCircle";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { isAndroid, isIos } from "../../device/platform/platform";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { getSportKey } from "../../sports/live/periods";
import { useEventStatus, useEventWinningSide } from "../../sports/live/selectors";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useEventTime, useLiveEventStatus } from "../eventHeader/EventStatus";
import { WinTriangle } from "../eventHeader/eventIcons";
import {
  getTeamColors,
  getTextColor,
  Possession,
  type Side,
  sides,
  TeamLogo,
  TeamScore,
  WinnerOdds,
} from "../eventHeader/teams";
import { eventLinkProps } from "./useOpenEvent";

type GlowProps = { homeBackgroundColor: string; awayBackgroundColor: string; rowHeight: number };

/** A glow in each team's colour at the left end of its row. It fills its parent. */
function GradientBackground({ homeBackgroundColor, awayBackgroundColor, rowHeight }: GlowProps) {
  const backgroundImage = useMemo(
    () =>
      [awayBackgroundColor, homeBackgroundColor]
        .map((color, row) =>
          softCircleGradient({ x: 12, y: (row + 0.5) * rowHeight, radius: 15, blur: 20 }, (opacity) =>
            withOpacity(color, opacity),
          ),
        )
        .join(", "),
    [awayBackgroundColor, homeBackgroundColor, rowHeight],
  );
  return <View style={[glowStyles.glow, { backgroundImage }]} />;
}

const glowFlag = isAndroid
  ? "enable_gradient_background_game_tray_android"
  : isIos
    ? "enable_gradient_background_game_tray_ios"
    : "enable_gradient_background_game_tray";

const useGradientBackgroundGameTray = () => useJurisdictionStore(productFlag(glowFlag));

export const GradientBackgroundGameTray = (props: GlowProps) =>
  useGradientBackgroundGameTray() ? <GradientBackground {...props} /> : null;

const glowStyles = StyleSheet.create({
  glow: { ...StyleSheet.absoluteFill, borderRadius: 12, overflow: "hidden", pointerEvents: "none" },
});

type Props = {
  event: SbkEvent;
  navigateToEvent?: (event: SbkEvent) => void;
  /** The event's index in its list. */
  testID?: string;
};

const ROW_HEIGHT = 36;

/** Shows "Today, 7:05 PM", "2nd, 12:34" or "Top 5, 2 Outs". */
function EventCardHeader({ event, isLive }: { event: SbkEvent; isLive: boolean }) {
  const time = useEventTime(event);
  const details = useLiveEventStatus(event);
  // There is no room for down and distance.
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

/** A small card with both teams and the odds for their win, or the score once the game has begun. */
export const EventCard = memo(function EventCard({ event, navigateToEvent, testID = "0" }: Props) {
  const status = useEventStatus(event.id) ?? event.status;
  const isLive = status === "LIVE";
  const hasBegun = isLive || status === "FINISHED";
  const winningSide = useEventWinningSide(event);
  const { homePrimary, awayPrimary } = getTeamColors(event);
  return (
    <Box width={162} testID={`eventCard-${testID}-${isLive}`}>
      <EventCardHeader event={event} isLive={isLive} />
      <Touchable {...eventLinkProps(event)} onPress={() => navigateToEvent?.(event)} style={styles.teams}>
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
