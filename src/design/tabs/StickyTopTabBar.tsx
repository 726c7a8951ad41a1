import { StyleSheet } from "react-native";
import { designSystem } from "../tokens/designSystem";
import { StickyView, type StickyViewProps } from "./StickyView";
import { TopTabBar, type TopTabBarProps } from "./TopTabBar";

type Props = TopTabBarProps &
  Omit<StickyViewProps, "children"> & {
    /** Where the row stands before anything has scrolled: right below the header. */
    top: number;
  };

/** The row of tabs under a `StickyHeader`. */
export const StickyTopTabBar = ({ top, style, followsPulls, ...tabBar }: Props) => (
  <StickyView followsPulls={followsPulls} style={[styles.bar, { top }, style]}>
    <TopTabBar customEdges={[]} {...tabBar} />
  </StickyView>
);

const styles = StyleSheet.create({ bar: { backgroundColor: designSystem.colors.gray8 } });
