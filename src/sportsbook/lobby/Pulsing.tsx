import { useEffect, useState } from "react";
import { Animated } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { MAX_OPACITY, MIN_OPACITY, PULSE_MS, type PulsingProps } from "./pulse";

export function Pulsing({ style }: PulsingProps) {
  const [opacity] = useState(() => new Animated.Value(MAX_OPACITY));
  useEffect(() => {
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: PULSE_MS, useNativeDriver: nativeDriverValue });
    const loop = Animated.loop(Animated.sequence([fadeTo(MIN_OPACITY), fadeTo(MAX_OPACITY)]));
    loop.start();
    return () => loop.stop();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]} />;
}
