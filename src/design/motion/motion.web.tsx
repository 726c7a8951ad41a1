import { StyleSheet, View, type ViewStyle } from "react-native";
import { BOUNCE_MS, bounceMoves } from "./bounce";
import type { BouncingDotProps, FadeInProps, ShimmerProps, SlideBackAndForthProps, SpinProps } from "./types";

// CSS animations run even while JavaScript is busy.
const endless = (transforms: Record<string, string>, animationTimingFunction: string) =>
  ({
    animationKeyframes: [
      Object.fromEntries(Object.entries(transforms).map(([moment, transform]) => [moment, { transform }])),
    ],
    animationTimingFunction,
    animationIterationCount: "infinite",
  }) as ViewStyle;

const lasting = (durationMs: number) => ({ animationDuration: `${durationMs}ms` }) as ViewStyle;

const styles = StyleSheet.create({
  turning: endless({ "0%": "rotate(0deg)", "100%": "rotate(360deg)" }, "linear"),
  sweeping: endless({ "0%": "translateX(-100%)", "100%": "translateX(100%)" }, "cubic-bezier(0.25, 0.1, 0.25, 1)"),
  swinging: {
    ...endless(
      {
        "0%": "translateX(-90%)",
        "10%": "translateX(-90%)",
        "50%": "translateX(90%)",
        "60%": "translateX(90%)",
        "100%": "translateX(-90%)",
      },
      "cubic-bezier(0.39, 0.575, 0.565, 1)",
    ),
    ...lasting(1500),
  },
  appearing: {
    animationKeyframes: [{ "0%": { opacity: 0 } }],
    animationDuration: "500ms",
    animationTimingFunction: "ease-in-out",
  } as ViewStyle,
  fullHeight: { height: "100%" },
});

export const Spin = ({ durationMs, style }: SpinProps) => <View style={[style, styles.turning, lasting(durationMs)]} />;

export const Shimmer = ({ durationMs, width, children }: ShimmerProps) => (
  <View style={[styles.fullHeight, styles.sweeping, { width }, lasting(durationMs)]}>{children}</View>
);

export const SlideBackAndForth = ({ style }: SlideBackAndForthProps) => <View style={[style, styles.swinging]} />;

const moment = (ms: number) => `${((100 * ms) / BOUNCE_MS).toFixed(2)}%`;

function bouncing(dotIndex: number) {
  let offset = 0;
  const transforms: Record<string, string> = {};
  for (const move of bounceMoves(dotIndex)) {
    transforms[moment(move.start)] = `translateY(${offset}px)`;
    offset = move.offset;
    transforms[moment(move.end)] = `translateY(${offset}px)`;
  }
  return endless(transforms, "ease-in-out");
}

const dots = StyleSheet.create({ 0: bouncing(0), 1: bouncing(1), 2: bouncing(2) });

export const BouncingDot = ({ dotIndex, style }: BouncingDotProps) => (
  <View style={[style, dots[dotIndex], lasting(BOUNCE_MS)]} />
);

export const FadeIn = ({ style, children }: FadeInProps) => <View style={[style, styles.appearing]}>{children}</View>;
