import { StyleSheet, View, type ViewStyle } from "react-native";
import { MAX_OPACITY, MIN_OPACITY, PULSE_MS, type PulsingProps } from "./pulse";

// A CSS animation also runs while the JavaScript thread is busy.
const styles = StyleSheet.create({
  pulsing: {
    opacity: MAX_OPACITY, // at rest, for users who prefer reduced motion
    animationKeyframes: [{ "0%": { opacity: MAX_OPACITY }, "100%": { opacity: MIN_OPACITY } }],
    animationDuration: `${PULSE_MS}ms`,
    animationTimingFunction: "ease-in-out",
    animationDirection: "alternate",
    animationIterationCount: "infinite",
  } as ViewStyle,
});

export const Pulsing = ({ style }: PulsingProps) => <View style={[style, styles.pulsing]} />;
