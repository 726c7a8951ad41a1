import { AccessibilityInfo, type HostInstance, TextInput } from "react-native";

/** Returns props that hide a covered view from screen readers. */
export const useInert = (isCovered: boolean): object => ({ "aria-hidden": isCovered });

/** Focuses the field that a new screen begins with. */
export const focusFirstField = (field: HostInstance | null) => field?.focus();

/** Moves the screen reader to a view. */
export const moveFocus = (view: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(view, "focus");

export const findFocusedField = () => TextInput.State.currentlyFocusedInput();
