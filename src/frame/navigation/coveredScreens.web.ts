import type { ViewStyle } from "react-native";

/** In browsers, a list that was removed from the page would return scrolled to its top. */
export const detachInactiveScreens = false;
/**
 * The style around a stack's screens. Covered screens are larger, and with `overflow: hidden` the stack could still be
 * scrolled to them.
 */
export const stackFrame = { flex: 1, minHeight: 0, overflow: "clip" } as unknown as ViewStyle;
