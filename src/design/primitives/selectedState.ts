import type { AccessibilityProps } from "react-native";

/** Tells screen readers whether a button that represents a choice is selected. */
export const selectedState = (isSelected: boolean): AccessibilityProps => ({ "aria-selected": isSelected });
