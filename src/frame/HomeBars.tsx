import type { PropsWithChildren } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useIsShortWindow } from "../design/screen/windowSize";
import { designSystem } from "../design/tokens/designSystem";

const MIN_ROW_WIDTH = 600;

/**
 * Whether the slip is beside the tabs of a product's home screen instead of above them. In a low window, both bars
 * together would take too much of the height.
 */
export function useIsSlipBesideTabs() {
  const isShort = useIsShortWindow();
  const { width } = useWindowDimensions();
  return isShort && width >= MIN_ROW_WIDTH;
}

/** Holds the bars at the bottom of a product's home screen: the slip, with the tabs below or beside it. */
export const HomeBars = ({ children }: PropsWithChildren) => (
  <View style={useIsSlipBesideTabs() && styles.row}>{children}</View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row-reverse", backgroundColor: designSystem.colors.gray8 },
});
