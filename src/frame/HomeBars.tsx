import type { PropsWithChildren } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useIsLowWindow } from "../design/screen/windowSize";
import { designSystem } from "../design/tokens/designSystem";

const LEAST_WIDTH = 600;

/** Whether the slip stands beside a home's tabs: one above the other they would take a third of a low window. */
export function useAreBarsInRow() {
  const isLow = useIsLowWindow();
  const { width } = useWindowDimensions();
  return isLow && width >= LEAST_WIDTH;
}

/** The bars at the bottom of a home: its slip, and below or beside it the tabs. */
export const HomeBars = ({ children }: PropsWithChildren) => (
  <View style={useAreBarsInRow() && styles.row}>{children}</View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row-reverse", backgroundColor: designSystem.colors.gray8 },
});
