import { StyleSheet, View, type ViewStyle } from "react-native";
import { FAINT, PULSE_MS, type PulsingProps, STRONG } from "./pulse";

// A CSS animation also runs while the JavaScript thread is busy.
const styles = StyleSheet.create({
  pulsing: {
    animationKeyframes: [{ "0%": { opacity: STRONG }, "100%": { opacity: FAINT } }],
    animationDuration: `${PULSE_MS}ms`,
    animationTimingFunction: "ease-in-out",
    animationDirection: "alternate",
    animationIterationCount: "infinite",
  } as ViewStyle,
});

export const Pulsing = ({ style }: PulsingProps) => <View style={[style, styles.pulsing]} />;
