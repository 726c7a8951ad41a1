import { useEffect, useEffectEvent, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import type { FadingProps } from "./fading.types";

export function Fading({ direction, durationMs, delayMs = 0, rise = 0, onEnd, style, children }: FadingProps) {
  const [opacity] = useState(() => new Animated.Value(direction === "in" ? 0 : 1));
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: direction === "in" ? 1 : 0,
      duration: durationMs,
      delay: delayMs,
      easing: Easing.linear,
      useNativeDriver: nativeDriverValue,
    });
    fade.start(({ finished }) => finished && end());
    return () => fade.stop();
  }, [opacity, direction, durationMs, delayMs]);
  const translateY = opacity.interpolate({ inputRange: [0, 1], outputRange: [rise, 0] });
  return <Animated.View style={[style, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>;
}
