import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { type FadingProps, RISE_DISTANCE } from "./fading.types";

export function Fading({ direction, durationMs, delayMs = 0, onEnd, style, children }: FadingProps) {
  const notifyEnd = useEffectEvent(() => onEnd?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another direction restarts the animation
  useEffect(() => {
    const timer = setTimeout(notifyEnd, delayMs + durationMs);
    return () => clearTimeout(timer);
  }, [direction, durationMs, delayMs]);
  const timing = { animationDuration: `${durationMs}ms`, animationDelay: `${delayMs}ms` } as ViewStyle;
  return <View style={[style, directions[direction], timing]}>{children}</View>;
}

const fade = (from: ViewStyle, to: ViewStyle) =>
  ({
    animationKeyframes: [{ "0%": from, "100%": to }],
    animationTimingFunction: "linear",
    animationFillMode: "both",
  }) as ViewStyle;

// React Native Web only turns keyframes into CSS if they are in a style sheet.
const directions = StyleSheet.create({
  in: fade({ opacity: 0 }, { opacity: 1 }),
  "in from below": fade(
    { opacity: 0, transform: `translateY(${RISE_DISTANCE}px)` },
    { opacity: 1, transform: "translateY(0px)" },
  ),
  out: fade({ opacity: 1 }, { opacity: 0 }),
});
