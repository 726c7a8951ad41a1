import type { PropsWithChildren } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { common } from "../tokens/common";
import { appTheme } from "../tokens/theme";

type Props = PropsWithChildren<{
  /** False while a list replaces the keys. It may need the window's whole height. */
  hasKeys?: boolean;
}>;

/** Holds an amount and its keys, and keeps them together in large windows. */
export function PadColumn({ hasKeys = true, children }: Props) {
  const isWide = useWindowDimensions().width >= appTheme.breakpoints.tablet;
  return <View style={[common.flex, common.narrow, isWide && hasKeys && styles.limited]}>{children}</View>;
}

// Keys that have slid out would otherwise show in the empty space below.
const styles = StyleSheet.create({ limited: { maxHeight: 700, overflow: "hidden" } });
