import type { ViewStyle } from "react-native";

/** Phones zoom a page through its viewport. */
export const getPageScaleStyle = (_scale: number): ViewStyle | undefined => undefined;
