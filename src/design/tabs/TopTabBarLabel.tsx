import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Text } from "../primitives/Text";

export const TopTabBarLabel = ({ focused, children }: PropsWithChildren<{ focused: boolean }>) => (
  <Text variant="titleMedium" color={focused ? "gray1" : "gray3"} style={styles.raised}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ raised: { top: -2 } });
