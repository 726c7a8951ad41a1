import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { designSystem } from "../tokens/designSystem";
import { StickyView } from "./StickyView";
import { TopTabBar, type TopTabBarProps } from "./TopTabBar";

type Props = TopTabBarProps & {
  /** Where the row stands before anything has scrolled: right below the header. */
  top: number;
  style?: StyleProp<ViewStyle>;
};

/** The row of tabs under a `StickyHeader`. */
export const StickyTopTabBar = ({ top, style, ...tabBar }: Props) => (
  <StickyView style={[styles.bar, { top }, style]}>
    <TopTabBar customEdges={[]} {...tabBar} />
  </StickyView>
);

const styles = StyleSheet.create({ bar: { backgroundColor: designSystem.colors.gray8 } });
