import {
  createMaterialTopTabNavigator,
  MaterialTopTabBar,
  type MaterialTopTabBarProps,
  type MaterialTopTabNavigationOptions,
} from "@react-navigation/material-top-tabs";
import type { ParamListBase } from "@react-navigation/native";
import type { ComponentProps, PropsWithChildren, ReactNode } from "react";
import { Platform, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from "react-native";
import { type Edge, SafeAreaView } from "react-native-safe-area-context";
import { Text } from "../primitives/Text";
import { InertUnlessFocused } from "../screen/InertUnlessFocused";
import { LineSeparator } from "../screen/LineSeparator";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import { useSelectTabAfterSwipe } from "./bar/useSelectTabAfterSwipe";

/** The height of the row of tabs. */
export const TAB_HEIGHT = 52;

export const TAB_BAR_ITEM_STYLE = { paddingHorizontal: 16, minHeight: TAB_HEIGHT } satisfies ViewStyle;

const INDICATOR_STYLE = { backgroundColor: designSystem.colors.gray1, height: 4, marginBottom: -1 } satisfies ViewStyle;

const noShadow = Platform.select<ViewStyle>({ web: {}, default: { shadowOpacity: 0, shadowRadius: 0, elevation: 0 } });

export const TopTabBarLabel = ({ focused, children }: PropsWithChildren<{ focused: boolean }>) => (
  <Text variant="titleMedium" color={focused ? "gray1" : "gray3"} style={labelStyles.raised}>
    {children}
  </Text>
);

const labelStyles = StyleSheet.create({ raised: { top: -2 } });

/** The options of a navigator whose tabs share the width. */
export const TOP_TAB_BAR_CONFIG = {
  tabBarStyle: { backgroundColor: "transparent", height: TAB_HEIGHT, paddingTop: 0.6, marginBottom: 1, ...noShadow },
  tabBarItemStyle: TAB_BAR_ITEM_STYLE,
  tabBarIndicatorStyle: INDICATOR_STYLE,
  tabBarLabel: TopTabBarLabel,
  tabBarPressColor: "transparent",
} satisfies MaterialTopTabNavigationOptions;

/** The options of a navigator with many tabs: each as wide as its label, in a row that scrolls. */
export const SCROLLABLE_TOP_TAB_BAR_CONFIG = {
  ...TOP_TAB_BAR_CONFIG,
  tabBarScrollEnabled: true,
  tabBarItemStyle: { ...TAB_BAR_ITEM_STYLE, width: "auto" },
  tabBarIndicatorStyle: { ...INDICATOR_STYLE, marginLeft: -0.33 },
} satisfies MaterialTopTabNavigationOptions;

export type TopTabBarProps = MaterialTopTabBarProps & {
  /** Shown above the tabs. */
  headerComponent?: ReactNode;
  /** The device's edges to keep clear. */
  customEdges?: readonly Edge[];
  separatorStyles?: StyleProp<ViewStyle>;
  /** Shows the row even for a single tab. */
  forceShowOneTab?: boolean;
  /** By default, tabs that scroll take the whole row, and others stay together in its middle. */
  customWidth?: number;
};

/** For a top-tab navigator's `tabBar`. Its `screenOptions` must include one of the configurations above. */
export function TopTabBar({
  headerComponent,
  customEdges = ["left", "right", "top"],
  separatorStyles,
  forceShowOneTab = false,
  customWidth,
  ...tabBar
}: TopTabBarProps) {
  useSelectTabAfterSwipe(tabBar);
  const { state, descriptors } = tabBar;
  const isScrolling = state.routes.some(({ key }) => descriptors[key]?.options.tabBarScrollEnabled);
  // Until the row has been measured, its tabs share this width.
  const initialWidth = isScrolling ? tabBar.layout.width : Math.min(tabBar.layout.width, common.narrow.maxWidth);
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
              <MaterialTopTabBar {...tabBar} layout={{ ...tabBar.layout, width: initialWidth }} />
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

/**
 * Creates a navigator of top tabs. Keyboard and screen reader reach only the focused one. Going back leaves the
 * navigator, not just the tab.
 */
export function createTopTabs<Params extends ParamListBase>() {
  const Tabs = createMaterialTopTabNavigator<Params>();
  return {
    Screen: Tabs.Screen,
    // biome-ignore lint/correctness/noComponentHookFactories: made once for each navigator, as React Navigation does
    Navigator: (props: ComponentProps<typeof Tabs.Navigator>) => (
      <Tabs.Navigator
        backBehavior="none"
        // Without it, all tabs would overlap until the first layout.
        initialLayout={{ width: useWindowDimensions().width }}
        screenLayout={({ children }) => <InertUnlessFocused>{children}</InertUnlessFocused>}
        {...props}
      />
    ),
  };
}
