import { useEffect, useState } from "react";
import { AccessibilityInfo, Animated, Easing, StyleSheet, useWindowDimensions, View } from "react-native";
import { designSystem } from "../../../design/tokens/designSystem";
import { isWeb, nativeDriverValue } from "../../../device/platform/platform";

const { purple, magenta, lightBlue, boosted, successGreen } = designSystem.colors;
const pieceColors = [purple, magenta, lightBlue, boosted, successGreen];

/** In ms. */
const DURATION = 4000;
/** The part of the duration in which a piece of confetti falls through the screen. */
const FALL_TIME = 0.6;
/** In a large browser window, the confetti only falls in the middle. */
const MAX_SIZE_IN_BROWSERS = 800;

const pieces = Array.from({ length: 48 }, (_, index) => ({
  index,
  horizontalPosition: Math.random(),
  start: (1 - FALL_TIME) * Math.random(),
  turns: 1 + (index % 4),
  color: pieceColors[index % pieceColors.length],
}));

function usePlayOnce() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fall = Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing: Easing.linear,
      useNativeDriver: nativeDriverValue,
    });
    let isShown = true;
    void AccessibilityInfo.isReduceMotionEnabled().then((isReduced) => {
      if (isShown && !isReduced) fall.start();
    });
    return () => {
      isShown = false;
      fall.stop();
    };
  }, [progress]);
  return progress;
}

/** Confetti above the screen. Doesn't block presses. */
export default function Celebration() {
  const window = useWindowDimensions();
  const progress = usePlayOnce();
  const maxSize = isWeb ? MAX_SIZE_IN_BROWSERS : Number.POSITIVE_INFINITY;
  const width = Math.min(window.width, maxSize);
  const height = Math.min(window.height, maxSize);
  return (
    <View aria-hidden style={styles.screen}>
      <View style={[styles.stage, { width, height }]}>
        {pieces.map(({ index, horizontalPosition, start, turns, color }) => {
          const moveBetween = (from: number | string, to: number | string) =>
            progress.interpolate({
              inputRange: [start, start + FALL_TIME],
              outputRange: [from, to] as number[],
              extrapolate: "clamp",
            });
          const transform = [
            { translateY: moveBetween(-20, height) },
            { rotate: moveBetween("0deg", `${turns * 360}deg`) },
          ];
          return (
            <Animated.View
              key={index}
              style={[styles.piece, { left: horizontalPosition * width, backgroundColor: color, transform }]}
            />
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, pointerEvents: "none", alignItems: "center", justifyContent: "center" },
  stage: { overflow: "hidden" },
  piece: { position: "absolute", top: 0, width: 8, height: 14, borderRadius: 2 },
});
