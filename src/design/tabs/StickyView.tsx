import type { ComponentProps, PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import Animated from "react-native-reanimated";
import { type MovingViewProps, useMovingView } from "./sticky/useMovingView";

export type StickyViewProps = PropsWithChildren<
  MovingViewProps & { style?: ComponentProps<typeof Animated.View>["style"] }
>;

/** Moves with the sticky header and stays when that is gone: the row of tabs, and what a tab shows right below it. */
export function StickyView({ style, children, ...moving }: StickyViewProps) {
  const { style: movement, ...props } = useMovingView(moving);
  return (
    <Animated.View {...props} style={[styles.wide, style, movement]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ wide: { width: "100%" } });
