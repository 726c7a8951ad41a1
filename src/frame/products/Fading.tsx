import { useEffect, useEffectEvent, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { type FadingProps, RISE_DISTANCE } from "./fading.types";

export function Fading({ direction, durationMs, delayMs = 0, onEnd, style, children }: FadingProps) {
  const [opacity] = useState(() => new Animated.Value(direction === "out" ? 1 : 0));
  const notifyEnd = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: direction === "out" ? 0 : 1,
      duration: durationMs,
      delay: delayMs,
      easing: Easing.linear,
      useNativeDriver: nativeDriverValue,
    });
    fade.start(({ finished }) => finished && notifyEnd());
    return () => fade.stop();
  }, [opacity, direction, durationMs, delayMs]);
  const translateY = opacity.interpolate({
    inputRange: [0, 1],
    outputRange: [direction === "in from below" ? RISE_DISTANCE : 0, 0],
  });
  return <Animated.View style={[style, { opacity, transform: [{ translateY }] }]}>{children}</Animated.View>;
}
