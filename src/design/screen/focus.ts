import { AccessibilityInfo, type HostInstance, TextInput } from "react-native";

/** Returns props that hide a covered view from screen readers. */
export const useInert = (isCovered: boolean): object => ({ "aria-hidden": isCovered });

/** Moves the screen reader to a view. */
export const moveFocus = (view: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(view, "focus");

export const findFocusedField = () => TextInput.State.currentlyFocusedInput();
