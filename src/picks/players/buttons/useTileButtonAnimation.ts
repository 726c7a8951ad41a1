import { useEffect, useRef, useState } from "react";
import { Animated, Easing } from "react-native";

const clamped = (inputRange: number[], outputRange: number[]) =>
  ({ inputRange, outputRange, extrapolate: "clamp" }) as const;

function createLook(initialWidth: number) {
  const buttonWidth = new Animated.Value(initialWidth);
  return {
    buttonWidth,
    buttonStyle: {
      width: buttonWidth.interpolate({ inputRange: [0, 100], outputRange: ["0%", "100%"] }),
      opacity: buttonWidth.interpolate(clamped([0, 10, 25, 50], [0, 0, 1, 1])),
    },
    textStyle: { opacity: buttonWidth.interpolate(clamped([0, 30, 50], [0, 0, 1])) },
  };
}

/** A slot that moves to each new width, in percent. */
export function useTileButtonAnimation(width: number) {
  const [look] = useState(() => createLook(width));
  const reached = useRef(width);
  useEffect(() => {
    if (reached.current === width) return;
    reached.current = width;
    const animation = Animated.timing(look.buttonWidth, {
      toValue: width,
      duration: 200,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: false, // it can't change widths
    });
    animation.start();
    return () => animation.stop();
  }, [look, width]);
  return look;
}
