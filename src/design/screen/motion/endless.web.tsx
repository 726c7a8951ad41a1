import { StyleSheet, View, type ViewStyle } from "react-native";
import type { SweepingProps, TurningProps } from "./types";

// The browser runs these by itself, also while scripts are busy.
const endless = (from: string, to: string, animationTimingFunction: string) =>
  ({
    animationKeyframes: [{ "0%": { transform: from }, "100%": { transform: to } }],
    animationTimingFunction,
    animationIterationCount: "infinite",
  }) as ViewStyle;

const lasting = (durationMs: number) => ({ animationDuration: `${durationMs}ms` }) as ViewStyle;

const styles = StyleSheet.create({
  turning: endless("rotate(0deg)", "rotate(360deg)", "linear"),
  sweeping: endless("translateX(-100%)", "translateX(100%)", "cubic-bezier(0.25, 0.1, 0.25, 1)"),
  fullHeight: { height: "100%" },
});

export const Turning = ({ durationMs, style }: TurningProps) => (
  <View style={[style, styles.turning, lasting(durationMs)]} />
);

export const Sweeping = ({ durationMs, width, children }: SweepingProps) => (
  <View style={[styles.fullHeight, styles.sweeping, { width }, lasting(durationMs)]}>{children}</View>
);
