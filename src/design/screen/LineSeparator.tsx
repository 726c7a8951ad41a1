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
