import { AccessibilityInfo, type HostInstance } from "react-native";

/** Moves the screen reader to a view that is no field. */
export const moveFocus = (view: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(view, "focus");
