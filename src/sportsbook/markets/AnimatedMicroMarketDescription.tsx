import { useEffect, useRef, useState } from "react";
import { Animated } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { textVariants } from "../../design/tokens/theme";
import { textForCode } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getMicroMarketDescriptionParams, getTeam } from "./names";
import type { SbkMarketType } from "./records";

/** How long a new value is highlighted, in ms. It fades during the last sixth of this time. */
const HIGHLIGHT_DURATION = 2000;
const FADE_DURATION = HIGHLIGHT_DURATION / 6;
const { gray1, gray2 } = designSystem.colors;

/** Highlights a value for a moment when it changes. */
function AnimatedTextFlash({ value }: { value: string | number }) {
  const [highlight] = useState(() => new Animated.Value(0));
  const lastValue = useRef(value);

  useEffect(() => {
    if (lastValue.current === value) return;
    lastValue.current = value;
    highlight.setValue(1);
    const fade = Animated.timing(highlight, {
      toValue: 0,
      delay: HIGHLIGHT_DURATION - FADE_DURATION,
      duration: FADE_DURATION,
      useNativeDriver: false,
    });
    fade.start();
    return () => fade.stop();
  }, [highlight, value]);

  const color = highlight.interpolate({ inputRange: [0, 1], outputRange: [gray2, gray1] });
  return (
    <Animated.Text allowFontScaling={false} style={[textVariants.bodySmall, { color }]}>
      {value}
    </Animated.Text>
  );
}

/**
 * Keeps the placeholders in the text: "{{play_ordinal}}" is filled with "{{play_ordinal}}". The component then replaces each by an
 * element of its own.
 */
const placeholders = Object.fromEntries(
  [
    "plate_appearance_ordinal",
    "score_index_ordinal",
    "pitch_index_ordinal",
    "drive_index_ordinal",
    "play_ordinal",
    "batter_player_name",
    "pitcher_player_name",
    "home_score_at_creation",
    "away_score_at_creation",
    "team_score_at_creation",
  ].map((name) => [name, `{{${name}}}`]),
);

type Props = {
  marketType: SbkMarketType;
  event: Pick<SbkEvent, "sport" | "home_team" | "away_team">;
  /** If false, an empty space of the same height is rendered. */
  showDescription?: boolean;
  prependTeamName?: boolean;
};

/**
 * Says which play or pitch a micro market is about, for example "3rd drive - 2nd play". Renders nothing if there is no text for
 * it.
 */
export function AnimatedMicroMarketDescription({
  marketType,
  event,
  showDescription = true,
  prependTeamName = false,
}: Props) {
  const params = getMicroMarketDescriptionParams(marketType);
  const text = textForCode(`sbk_micro_markets:${getSportKey(event.sport)}.${marketType.code}`, {
    ...placeholders,
    defaultValue: "",
  });
  if (!text) return null;
  if (!showDescription) return <Box width={20} height={20} />;

  const team = prependTeamName ? getTeam(marketType.params?.team_id, event) : undefined;
  // With a capture group, `split` returns texts and placeholder names alternately.
  const pieces = text.split(/\{\{(.+?)\}\}/).map((piece, index) => {
    const isPlaceholder = index % 2 === 1;
    const value = isPlaceholder ? params[piece] : undefined;
    const key = `${index}`;
    if (typeof value === "string" || typeof value === "number") return <AnimatedTextFlash key={key} value={value} />;
    // If the value is missing, the user sees the placeholder's name.
    return <PlainText key={key} text={piece} />;
  });
  return (
    <Box flexDirection="row" flexWrap="wrap" alignItems="center">
      {team ? <PlainText text={`${team.short_code} - `} /> : null}
      {pieces}
    </Box>
  );
}

const PlainText = ({ text }: { text: string }) => (
  <Text variant="bodySmall" color="gray2">
    {text}
  </Text>
);
