import { type ReactNode, useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";

const ease = Easing.bezier(0.25, 0.1, 0.25, 1);

type Props = {
  /** In milliseconds. */
  duration?: number;
  /** Pass null to fade out what is shown. */
  children: ReactNode;
};

/** Fades its content in and out. */
export function AnimatedFadeOutView({ duration = 500, children }: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [shown, setShown] = useState(children);
  const hasContent = Boolean(children);
  if (hasContent && shown !== children) setShown(children);

  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: hasContent ? 1 : 0,
      duration,
      easing: ease,
      useNativeDriver: nativeDriverValue,
    });
    fade.start(({ finished }) => {
      if (finished && !hasContent) setShown(null);
    });
    return () => fade.stop();
  }, [opacity, hasContent, duration]);

  return shown ? <Animated.View style={{ opacity }}>{shown}</Animated.View> : null;
}
