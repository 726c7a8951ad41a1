import type { PropsWithChildren } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import Animated from "react-native-reanimated";
import { useMovingView } from "./sticky/useMovingView";

/** Moves with the sticky header and stays when that is gone: the row of tabs, and what a tab shows right below it. */
export function StickyView({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) {
  const { style: movement, ...props } = useMovingView();
  return (
    <Animated.View {...props} style={[styles.wide, style, movement]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ wide: { width: "100%" } });
