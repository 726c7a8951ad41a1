import { useEffect, useEffectEvent, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { type FadingProps, RISE } from "./fading.types";

export function Fading({ way, durationMs, delayMs = 0, onEnd, style, children }: FadingProps) {
  const [opacity] = useState(() => new Animated.Value(way === "out" ? 1 : 0));
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: way === "out" ? 0 : 1,
      duration: durationMs,
      delay: delayMs,
      easing: Easing.linear,
      useNativeDriver: nativeDriverValue,
    });
    fade.start(({ finished }) => finished && end());
    return () => fade.stop();
  }, [opacity, way, durationMs, delayMs]);
  const translateY = opacity.interpolate({ inputRange: [0, 1], outputRange: [way === "in from below" ? RISE : 0, 0] });
  return <Animated.View style={[style, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>;
}
