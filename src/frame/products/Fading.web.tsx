import { useEffect, useEffectEvent } from "react";
import { View, type ViewStyle } from "react-native";
import type { FadingProps } from "./fading.types";

export function Fading({ direction, durationMs, delayMs = 0, rise = 0, onEnd, style, children }: FadingProps) {
  const end = useEffectEvent(() => onEnd?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new direction is a new way to go
  useEffect(() => {
    const timer = setTimeout(end, delayMs + durationMs);
    return () => clearTimeout(timer);
  }, [direction, durationMs, delayMs]);

  const away = { opacity: 0, transform: `translateY(${rise}px)` };
  const here = { opacity: 1, transform: "none" };
  const fade = {
    animationKeyframes: [direction === "in" ? { "0%": away, "100%": here } : { "0%": here, "100%": away }],
    animationDuration: `${durationMs}ms`,
    animationDelay: `${delayMs}ms`,
    animationTimingFunction: "linear",
    animationFillMode: "both",
  } as ViewStyle;
  return <View style={[style, fade]}>{children}</View>;
}
