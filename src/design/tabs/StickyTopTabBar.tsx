import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import Animated from "react-native-reanimated";
import { designSystem } from "../tokens/designSystem";
import { useMovingView } from "./sticky/useMovingView";
import { TopTabBar, type TopTabBarProps } from "./TopTabBar";

type Props = TopTabBarProps & {
  /** Where the row stands before anything has scrolled: right below the header. */
  top: number;
  style?: StyleProp<ViewStyle>;
};

/** The row of tabs under a `StickyHeader`: it follows the header up and stays when that is gone. */
export function StickyTopTabBar({ top, style, ...tabBar }: Props) {
  const { style: movement, ...props } = useMovingView();
  return (
    <Animated.View {...props} style={[styles.bar, { top }, style, movement]}>
      <TopTabBar customEdges={[]} {...tabBar} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ bar: { width: "100%", backgroundColor: designSystem.colors.gray8 } });
