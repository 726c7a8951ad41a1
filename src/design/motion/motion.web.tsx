import { StyleSheet, View, type ViewStyle } from "react-native";
import { BOUNCE_MS, bounceMoves } from "./bounce";
import type { BouncingDotProps, FadeInProps, ShimmerProps, SlideBackAndForthProps, SpinProps } from "./types";

// CSS animations run even while JavaScript is busy.
const loopTransforms = (transformByKeyframe: Record<string, string>, animationTimingFunction: string) =>
  ({
    animationKeyframes: [
      Object.fromEntries(Object.entries(transformByKeyframe).map(([keyframe, transform]) => [keyframe, { transform }])),
    ],
    animationTimingFunction,
    animationIterationCount: "infinite",
  }) as ViewStyle;

const duration = (durationMs: number) => ({ animationDuration: `${durationMs}ms` }) as ViewStyle;

const styles = StyleSheet.create({
  spin: loopTransforms({ "0%": "rotate(0deg)", "100%": "rotate(360deg)" }, "linear"),
  shimmer: loopTransforms(
    { "0%": "translateX(-100%)", "100%": "translateX(100%)" },
    "cubic-bezier(0.25, 0.1, 0.25, 1)",
  ),
  slideBackAndForth: {
    // As on phones: a pause of 150 ms and a move of 600 ms to each side.
    ...loopTransforms(
      {
        "0%": "translateX(-90%)",
        "10%": "translateX(-90%)",
        "50%": "translateX(90%)",
        "60%": "translateX(90%)",
        "100%": "translateX(-90%)",
      },
      "cubic-bezier(0.39, 0.575, 0.565, 1)",
    ),
    ...duration(1500),
  },
  fadeIn: {
    animationKeyframes: [{ "0%": { opacity: 0 } }],
    animationDuration: "500ms",
    animationTimingFunction: "ease-in-out",
  } as ViewStyle,
  fullHeight: { height: "100%" },
});

export const Spin = ({ durationMs, style }: SpinProps) => <View style={[style, styles.spin, duration(durationMs)]} />;

export const Shimmer = ({ durationMs, width, children }: ShimmerProps) => (
  <View style={[styles.fullHeight, styles.shimmer, { width }, duration(durationMs)]}>{children}</View>
);

export const SlideBackAndForth = ({ style }: SlideBackAndForthProps) => (
  <View style={[style, styles.slideBackAndForth]} />
);

const toKeyframe = (ms: number) => `${((100 * ms) / BOUNCE_MS).toFixed(2)}%`;

function createBounceStyle(dotIndex: number) {
  let offset = 0;
  const transformByKeyframe: Record<string, string> = {};
  for (const move of bounceMoves(dotIndex)) {
    transformByKeyframe[toKeyframe(move.start)] = `translateY(${offset}px)`;
    offset = move.offset;
    transformByKeyframe[toKeyframe(move.end)] = `translateY(${offset}px)`;
  }
  return loopTransforms(transformByKeyframe, "ease-in-out");
}

const dotStyles = StyleSheet.create({ 0: createBounceStyle(0), 1: createBounceStyle(1), 2: createBounceStyle(2) });

export const BouncingDot = ({ dotIndex, style }: BouncingDotProps) => (
  <View style={[style, dotStyles[dotIndex], duration(BOUNCE_MS)]} />
);

export const FadeIn = ({ style, children }: FadeInProps) => <View style={[style, styles.fadeIn]}>{children}</View>;
