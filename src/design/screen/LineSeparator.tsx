import type { ComponentProps } from "react";
import { Animated, StyleSheet } from "react-native";
import { designSystem } from "../tokens/designSystem";

type Props = ComponentProps<typeof Animated.View> & { vertical?: boolean; variant?: "light" };

export const LineSeparator = ({ vertical = false, variant, style, ...view }: Props) => (
  <Animated.View
    {...view}
    style={[styles.line, vertical ? styles.vertical : styles.horizontal, style, variant === "light" && styles.light]}
  />
);

const styles = StyleSheet.create({
  line: { backgroundColor: designSystem.colors.gray5 },
  horizontal: { height: 1 },
  vertical: { width: 1, height: "100%" },
  light: { backgroundColor: designSystem.colors.white },
});

type SeparatorProps = {
  /** Draws a faint white line, and ignores `style`. */
  light?: boolean;
  flex?: number;
  vertical?: boolean;
  /** The height of a light vertical line. */
  height?: number;
  style?: ComponentProps<typeof LineSeparator>["style"];
};

export const Separator = ({ light = false, flex, vertical = false, height = 40, style }: SeparatorProps) => (
  <LineSeparator
    vertical={vertical}
    variant={light ? "light" : undefined}
    style={[{ flex }, light ? { opacity: 0.1, ...(vertical && { height, marginTop: 2 }) } : style]}
  />
);
