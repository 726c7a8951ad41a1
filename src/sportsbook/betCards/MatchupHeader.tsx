import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { useEventStatus } from "../../sports/live/selectors";
import { getLogoColors } from "../../sports/logos/getLogoColors";
import { MergedLogos } from "../../sports/logos/MergedLogos";
import type { SbkEvent, SbkGame } from "../../sports/sportsbook/events";
import { EventHeaderText } from "../eventHeader/EventStatus";
import { LiveIcon } from "../eventHeader/eventIcons";

/** The away team's value, then the home team's. */
type Pair<Value> = readonly [Value, Value];

type LogosProps = {
  logos: Pair<{ icon?: string | null; color?: string | null }>;
  /** The second colours of the shields that replace missing logos. */
  teamFallbackTextColors: Pair<string>;
  /** Not shown, because shields have no text. */
  teamShortCodes: Pair<string>;
  shouldShowFallbackLogo: boolean;
  borderColor?: string;
};

type Event = Pick<SbkEvent, "home_team" | "away_team">;

export const getTeamLogos = (
  { away_team, home_team }: Event,
  colors: ReturnType<typeof getLogoColors>,
): Omit<LogosProps, "borderColor"> => ({
  logos: [
    { icon: away_team.logo_url, color: colors.awayBackgroundColor },
    { icon: home_team.logo_url, color: colors.homeBackgroundColor },
  ],
  teamFallbackTextColors: [colors.awayTextColor, colors.homeTextColor],
  teamShortCodes: [away_team.short_code, home_team.short_code],
  shouldShowFallbackLogo: colors.shouldShowFallbackLogo,
});

export const TeamShields = ({ borderColor = designSystem.colors.gray8, ...logos }: LogosProps) => (
  <View aria-hidden style={styles.clip}>
    <View style={styles.logos}>
      <MergedLogos
        {...logos}
        renderMode="shield"
        imageShape="square"
        borderRadius={8}
        borderColor={borderColor}
        // The away team's shield is in front. It needs 4 more for the border that separates the two.
        backdropSizes={[28, 24]}
        logoSizes={[16, 16]}
        overlap={6}
      />
    </View>
  </View>
);

type Props = Omit<LogosProps, "borderColor"> & { isHeaderDisabled: boolean; eventHeader: ReactNode; isLive: boolean };

/** The heading above a bet's legs from the same event. */
export const MatchupHeader = ({ isHeaderDisabled, eventHeader, isLive, ...logos }: Props) => (
  <Row alignItems="center" gap="s8">
    <TeamShields {...logos} />
    <Text
      variant="bodySmall"
      color={isHeaderDisabled ? "gray4" : "gray2"}
      flexShrink={1}
      numberOfLines={1}
      testID="comboCardEventDetails"
    >
      {eventHeader}
    </Text>
    {isLive ? <LiveIcon /> : null}
  </Row>
);

const styles = StyleSheet.create({
  clip: { width: 44, height: 24, overflow: "hidden" },
  logos: { position: "absolute", top: -2, left: -2 },
});

type EventProps = {
  event: SbkGame;
  /** Whether all legs below it are left out of the combination. */
  isDisabled?: boolean;
};

export const EventMatchupHeader = ({ event, isDisabled = false }: EventProps) => (
  <MatchupHeader
    {...getTeamLogos(event, getLogoColors(event))}
    eventHeader={<EventHeaderText event={event} />}
    isHeaderDisabled={isDisabled}
    isLive={(useEventStatus(event.id) ?? event.status) === "LIVE"}
  />
);
