import type { AccessibilityProps } from "react-native";

/** Tells screen readers whether a button that stands for a choice is the chosen one. */
export const chosen = (isChosen: boolean): AccessibilityProps => ({ "aria-selected": isChosen });
