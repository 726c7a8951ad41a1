import { useIsFocused } from "@react-navigation/native";
import { type ComponentRef, useLayoutEffect, useRef } from "react";
import { Dimensions, View, type ViewProps } from "react-native";

type Bar = ComponentRef<typeof View>;

const focusedBars = new Set<Bar>();

/** Wraps a bar at the lower edge, so that toasts stay above it. */
export function BottomBar(props: ViewProps) {
  const bar = useRef<Bar>(null);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    const view = bar.current;
    if (!isFocused || !view) return;
    focusedBars.add(view);
    return () => {
      focusedBars.delete(view);
    };
  }, [isFocused]);
  return <View {...props} ref={bar} />;
}

/** Reports the distance from the window's lower edge to the top of each focused bar. */
export function measureBars(report: (height: number) => void) {
  for (const bar of focusedBars) bar.measureInWindow((_x, y) => report(Dimensions.get("window").height - y));
}
