import { useEffect, useRef, useState } from "react";
import { Animated } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { textVariants } from "../../design/tokens/theme";
import { textForCode } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getMicroMarketDescriptionParams, getTeam } from "./marketNames";
import type { SbkMarketType } from "./records";

const BRIGHT_FOR = 5000 / 3;
const FADE_FOR = 1000 / 3;
const { gray1, gray2 } = designSystem.colors;

/** A value that lights up whenever it changes. */
function AnimatedTextFlash({ value }: { value: string | number }) {
  const [light] = useState(() => new Animated.Value(0));
  const lastValue = useRef(value);

  useEffect(() => {
    if (lastValue.current === value) return;
    lastValue.current = value;
    light.setValue(1);
    // Colours are beyond the phones' own animations.
    const fade = Animated.timing(light, { toValue: 0, delay: BRIGHT_FOR, duration: FADE_FOR, useNativeDriver: false });
    fade.start();
    return () => fade.stop();
  }, [light, value]);

  const color = light.interpolate({ inputRange: [0, 1], outputRange: [gray2, gray1] });
  return (
    <Animated.Text allowFontScaling={false} style={[textVariants.bodySmall, { color }]}>
      {value}
    </Animated.Text>
  );
}

/** Stay in the text, to be drawn one by one. Where a game lacks a value its name shows. */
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
  /** False leaves its place empty. */
  showDescription?: boolean;
  prependTeamName?: boolean;
};

/** Tells which moment of the game a micro-market is about: "3rd drive - 2nd play". Draws nothing where there is no text. */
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
  // Every second piece is the name of a value.
  const pieces = text.split(/\{\{(.+?)\}\}/).map((piece, index) => {
    const value = index % 2 ? params[piece] : undefined;
    const key = `${index}`;
    if (typeof value === "string" || typeof value === "number") return <AnimatedTextFlash key={key} value={value} />;
    return <Plain key={key} text={piece} />;
  });
  return (
    <Box flexDirection="row" flexWrap="wrap" alignItems="center">
      {team ? <Plain text={`${team.short_code} - `} /> : null}
      {pieces}
    </Box>
  );
}

const Plain = ({ text }: { text: string }) => (
  <Text variant="bodySmall" color="gray2">
    {text}
  </Text>
);
