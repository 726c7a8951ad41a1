import type { PropsWithChildren } from "react";
import { StyleSheet, View } from "react-native";
import { type Edge, useSafeAreaInsets } from "react-native-safe-area-context";
import { Waiting } from "../loading/Waiting";
import { Box, type BoxProps } from "../primitives/Box";
import { designSystem } from "../tokens/designSystem";

export type ScreenProps = PropsWithChildren<{
  /** The device's edges to keep clear. The default lacks the bottom, because lists scroll down to it and bars keep it clear themselves. */
  edges?: readonly Edge[];
  /** Keeps no edge clear. */
  unsafe?: boolean;
}>;

export function Screen({ edges = ["left", "right", "top"], unsafe = false, children }: ScreenProps) {
  const insets = useSafeAreaInsets();
  const padding = (edge: Edge) => (!unsafe && edges.includes(edge) ? insets[edge] : 0);
  return (
    <View
      style={[
        styles.screen,
        {
          paddingTop: padding("top"),
          paddingRight: padding("right"),
          paddingBottom: padding("bottom"),
          paddingLeft: padding("left"),
        },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { height: "100%", flexDirection: "column", backgroundColor: designSystem.colors.gray8 },
});

export const LoadingScreen = (box: Omit<BoxProps, "children">) => (
  <Screen edges={["top", "bottom"]}>
    <Box paddingVertical="s24" flex={1} {...box}>
      <Waiting />
    </Box>
  </Screen>
);
