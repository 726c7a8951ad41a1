import { useEffect, useState } from "react";
import { Animated } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { FAINT, PULSE_MS, type PulsingProps, STRONG } from "./pulse";

export function Pulsing({ style }: PulsingProps) {
  const [opacity] = useState(() => new Animated.Value(STRONG));
  useEffect(() => {
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: PULSE_MS, useNativeDriver: nativeDriverValue });
    const loop = Animated.loop(Animated.sequence([fadeTo(FAINT), fadeTo(STRONG)]));
    loop.start();
    return () => loop.stop();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]} />;
}
