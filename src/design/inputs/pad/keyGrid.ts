import { StyleSheet, type ViewStyle } from "react-native";
import { common } from "../../tokens/common";
import { designSystem } from "../../tokens/designSystem";

export const keyGrid: ViewStyle = {
  ...common.full,
  ...common.row,
  ...common.wrap,
  rowGap: 8,
  backgroundColor: designSystem.colors.gray8,
};

/** The room of one key where three stand in a row, and where six do. */
export const cells = StyleSheet.create({
  third: { width: "33%", flexGrow: 1 },
  sixth: { width: "16%", flexGrow: 1 },
});
