import type { ColorValue } from "react-native";

/** Only iOS has a colour for what lies under its controls. */
export const systemFill: ColorValue | undefined = undefined;
