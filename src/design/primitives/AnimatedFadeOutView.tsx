import { type ReactNode, useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";

const ease = Easing.bezier(0.25, 0.1, 0.25, 1);

type Props = {
  /** In milliseconds. */
  duration?: number;
  /** Null when there is nothing to show any more. */
  children: ReactNode;
};

/** Fades its content in when it comes, and out when it goes. */
export function AnimatedFadeOutView({ duration = 500, children }: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [shown, setShown] = useState(children);
  const isThere = Boolean(children);
  if (isThere && shown !== children) setShown(children);

  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isThere ? 1 : 0,
      duration,
      easing: ease,
      useNativeDriver: nativeDriverValue,
    });
    fade.start(({ finished }) => {
      if (finished && !isThere) setShown(null);
    });
    return () => fade.stop();
  }, [opacity, isThere, duration]);

  return shown ? <Animated.View style={{ opacity }}>{shown}</Animated.View> : null;
}
