import { MaterialTopTabBar, type MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { type Edge, SafeAreaView } from "react-native-safe-area-context";
import { LineSeparator } from "../screen/LineSeparator";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import { useSettledTab } from "./bar/useSettledTab";

export type TopTabBarProps = MaterialTopTabBarProps & {
  /** Stands above the tabs. */
  headerComponent?: ReactNode;
  /** The device's edges to keep clear. */
  customEdges?: readonly Edge[];
  separatorStyles?: StyleProp<ViewStyle>;
  /** A single tab shows no row unless told so. */
  forceShowOneTab?: boolean;
  /** Otherwise tabs that scroll take the whole row, and others stay together in its middle. */
  customWidth?: number;
};

/** What every top-tab navigator takes as its `tabBar`, beside `TOP_TAB_BAR_CONFIG` as its `screenOptions`. */
export function TopTabBar({
  headerComponent,
  customEdges = ["left", "right", "top"],
  separatorStyles,
  forceShowOneTab = false,
  customWidth,
  ...tabBar
}: TopTabBarProps) {
  useSettledTab(tabBar);
  const { state, descriptors } = tabBar;
  const isScrolling = state.routes.some(({ key }) => descriptors[key]?.options.tabBarScrollEnabled);
  return (
    <SafeAreaView edges={customEdges} style={styles.container}>
      {headerComponent}
      {forceShowOneTab || tabBar.state.routeNames.length > 1 ? (
        <>
          <View style={styles.row}>
            <View
              style={[
                styles.tabs,
                isScrolling ? common.full : common.narrow,
                customWidth ? { width: customWidth } : null,
              ]}
            >
              <MaterialTopTabBar {...tabBar} />
            </View>
          </View>
          <LineSeparator style={[styles.track, separatorStyles]} />
        </>
      ) : null}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  container: { width: "100%", justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "center", width: "100%" },
  tabs: { overflow: "hidden" },
  track: { height: 4, marginTop: -4, zIndex: designSystem.zIndex.zIndexNegative1 },
});
