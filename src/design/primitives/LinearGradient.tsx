import { useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { gradientImage, type Point } from "./gradient/gradientImage";

type Props = {
  colors: readonly string[];
  /** The position of each colour, from 0 to 1. Evenly spread by default. */
  positions?: readonly number[];
  /** In degrees, but not as in CSS: 90 runs from right to left. Without an angle, or with 0, the gradient runs from `start` to `end`. */
  angle?: number;
  /** Fractions of the box. */
  start?: Point;
  end?: Point;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
};

export function LinearGradient({ width, height, style, ...gradient }: Props) {
  const [measured, setMeasured] = useState({ width: 1, height: 1 });
  const size = { width: width ?? measured.width, height: height ?? measured.height };
  const needsLayout = width === undefined || height === undefined;
  return (
    <View
      style={[styles.canvas, { width, height }, style]}
      onLayout={needsLayout ? (event) => setMeasured(event.nativeEvent.layout) : undefined}
    >
      <View
        style={[styles.paint, { width: width ?? "100%", height: height ?? "100%" }, gradientImage(gradient, size)]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  canvas: { overflow: "hidden" },
  paint: { position: "absolute", top: 0, left: 0 },
});
