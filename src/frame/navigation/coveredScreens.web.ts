import type { ViewStyle } from "react-native";

/** In a browser a list taken out of the page would come back at its top. */
export const detachInactiveScreens = false;
/** What a stack's screens stand in. A covered screen is larger, and one that is only hidden could still be scrolled to. */
export const stackFrame = { flex: 1, minHeight: 0, overflow: "clip" } as unknown as ViewStyle;
