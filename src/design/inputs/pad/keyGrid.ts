import type { ViewStyle } from "react-native";
import { common } from "../../tokens/common";
import { designSystem } from "../../tokens/designSystem";

export const keyGrid: ViewStyle = {
  ...common.full,
  ...common.row,
  ...common.wrap,
  rowGap: 8,
  backgroundColor: designSystem.colors.gray8,
};
