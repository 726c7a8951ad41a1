import type { MaterialTopTabNavigationOptions } from "@react-navigation/material-top-tabs";
import type { PropsWithChildren } from "react";
import { Platform, StyleSheet, type ViewStyle } from "react-native";
import { Text } from "../primitives/Text";
import { designSystem } from "../tokens/designSystem";

/** The height of the row of tabs. */
export const TAB_HEIGHT = 52;

export const TAB_BAR_ITEM_STYLE = { paddingHorizontal: 16, minHeight: TAB_HEIGHT } satisfies ViewStyle;

const INDICATOR_STYLE = { backgroundColor: designSystem.colors.gray1, height: 4, marginBottom: -1 } satisfies ViewStyle;

const flat = Platform.select<ViewStyle>({ web: {}, default: { shadowOpacity: 0, shadowRadius: 0, elevation: 0 } });

export const TopTabBarLabel = ({ focused, children }: PropsWithChildren<{ focused: boolean }>) => (
  <Text variant="titleMedium" color={focused ? "gray1" : "gray3"} style={styles.raised}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ raised: { top: -2 } });

/** The options of a navigator whose tabs share the width. */
export const TOP_TAB_BAR_CONFIG = {
  tabBarStyle: { backgroundColor: "transparent", height: TAB_HEIGHT, paddingTop: 0.6, marginBottom: 1, ...flat },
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
