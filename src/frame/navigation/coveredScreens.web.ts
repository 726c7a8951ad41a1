import type { ViewStyle } from "react-native";

/** In browsers, a list that was removed from the page would return scrolled to its top. */
export const detachInactiveScreens = false;
/**
 * The style around a stack's screens. Screens below the top one can be larger than the stack. `overflow: hidden` would
 * still let the browser scroll to them, `clip` doesn't.
 */
export const stackFrame = { flex: 1, minHeight: 0, overflow: "clip" } as unknown as ViewStyle;
