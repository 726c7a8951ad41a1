import { type ColorValue, StyleSheet, View, type ViewStyle } from "react-native";
import { designSystem } from "../../design/tokens/designSystem";
import { useEventStatus, useFootballPossession } from "../../sports/live/selectors";
import { ScoreboardSports } from "../../sports/scoreboard/scoreboard";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { Side } from "./TeamScore";

type Props = { event: SbkEvent; side: Side; color?: ColorValue; style?: ViewStyle };

/** The ball, where this team has it. */
export function Possession({ event, side, color = designSystem.colors.gray4, style }: Props) {
  const isLive = (useEventStatus(event.id) ?? event.status) === "LIVE";
  const hasBall = useFootballPossession(event) === side.toUpperCase();
  if (!isLive || !hasBall || event.sport.name !== ScoreboardSports.AMERICAN_FOOTBALL) return null;
  return <View testID={`possession-${side}`} style={[styles.ball, { backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({
  ball: {
    width: 12,
    height: 12,
    borderTopLeftRadius: 2,
    borderTopRightRadius: 8,
    borderBottomRightRadius: 2,
    borderBottomLeftRadius: 8,
  },
});
