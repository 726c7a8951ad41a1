import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { type FadingProps, RISE } from "./fading.types";

export function Fading({ way, durationMs, delayMs = 0, onEnd, style, children }: FadingProps) {
  const end = useEffectEvent(() => onEnd?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another way is another start
  useEffect(() => {
    const timer = setTimeout(end, delayMs + durationMs);
    return () => clearTimeout(timer);
  }, [way, durationMs, delayMs]);
  const times = { animationDuration: `${durationMs}ms`, animationDelay: `${delayMs}ms` } as ViewStyle;
  return <View style={[style, ways[way], times]}>{children}</View>;
}

const fade = (from: ViewStyle, to: ViewStyle) =>
  ({
    animationKeyframes: [{ "0%": from, "100%": to }],
    animationTimingFunction: "linear",
    animationFillMode: "both",
  }) as ViewStyle;

// The kit makes keyframes only out of styles that are created ahead.
const ways = StyleSheet.create({
  in: fade({ opacity: 0 }, { opacity: 1 }),
  "in from below": fade(
    { opacity: 0, transform: `translateY(${RISE}px)` },
    { opacity: 1, transform: "translateY(0px)" },
  ),
  out: fade({ opacity: 1 }, { opacity: 0 }),
});
