import { type ColorValue, StyleSheet, View } from "react-native";
import { designSystem } from "../tokens/designSystem";

const { gray3, white } = designSystem.colors;

type Props = { selected?: boolean; color?: ColorValue };

/** The mark of one choice among several. The row around it handles the press. */
export const RadioItem = ({ selected = false, color = white }: Props) => (
  <View style={[styles.ring, selected && { borderWidth: 6, borderColor: color }]} />
);

const styles = StyleSheet.create({
  ring: { width: 20, height: 20, borderRadius: 10, borderWidth: 2, borderColor: gray3 },
});
