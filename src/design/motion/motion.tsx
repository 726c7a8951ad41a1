import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { BOUNCE_MS, bounceMoves, MOVE_MS } from "./bounce";
import type { BouncingDotProps, FadeInProps, ShimmerProps, SlideBackAndForthProps, SpinProps } from "./types";

/** Returns a value that goes from 0 to 1 again and again, off the JavaScript thread. */
function useEndlessProgress(durationMs: number, easing: (progress: number) => number) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: 1,
      duration: durationMs,
      easing,
      useNativeDriver: nativeDriverValue,
    });
    const loop = Animated.loop(animation);
    loop.start();
    return () => loop.stop();
  }, [progress, durationMs, easing]);
  return progress;
}

export function Spin({ durationMs, style }: SpinProps) {
  const rotate = useEndlessProgress(durationMs, Easing.linear).interpolate({
    inputRange: [0, 1],
    outputRange: ["0deg", "360deg"],
  });
  return <Animated.View style={[style, { transform: [{ rotate }] }]} />;
}

const shimmerEasing = Easing.bezier(0.25, 0.1, 0.25, 1);

export function Shimmer({ durationMs, width, children }: ShimmerProps) {
  const translateX = useEndlessProgress(durationMs, shimmerEasing).interpolate({
    inputRange: [0, 1],
    outputRange: [-width, width],
  });
  return <Animated.View style={{ width, height: "100%", transform: [{ translateX }] }}>{children}</Animated.View>;
}

export function BouncingDot({ dotIndex, style }: BouncingDotProps) {
  const [translateY] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const moves = bounceMoves(dotIndex);
    const steps = moves.map(({ offset, start }, index) =>
      Animated.timing(translateY, {
        toValue: offset,
        duration: MOVE_MS,
        delay: start - (moves[index - 1]?.end ?? 0),
        useNativeDriver: nativeDriverValue,
      }),
    );
    const finalPause = Animated.delay(BOUNCE_MS - moves[moves.length - 1].end);
    const loop = Animated.loop(Animated.sequence([...steps, finalPause]));
    loop.start();
    return () => loop.stop();
  }, [translateY, dotIndex]);
  return <Animated.View style={[style, { transform: [{ translateY }] }]} />;
}

export function FadeIn({ style, children }: FadeInProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.timing(opacity, { toValue: 1, useNativeDriver: nativeDriverValue });
    animation.start();
    return () => animation.stop();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}

const SLIDE = { duration: 600, delay: 150, easing: Easing.out(Easing.sin), useNativeDriver: nativeDriverValue };

export function SlideBackAndForth({ style }: SlideBackAndForthProps) {
  /** A fraction of the bar's width. */
  const [position] = useState(() => new Animated.Value(-0.9));
  const [width, setWidth] = useState(0);
  useEffect(() => {
    const moves = [0.9, -0.9].map((toValue) => Animated.timing(position, { toValue, ...SLIDE }));
    const loop = Animated.loop(Animated.sequence(moves));
    loop.start();
    return () => loop.stop();
  }, [position]);
  // Keeps the bar out of sight until its width is known.
  const translateX = Animated.multiply(position, width || 1000);
  return (
    <Animated.View
      style={[style, { transform: [{ translateX }] }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    />
  );
}
