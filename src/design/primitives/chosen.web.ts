import type { AccessibilityProps } from "react-native";

/** In a browser a button can be pressed, not selected. */
export const chosen = (isChosen: boolean) => ({ "aria-pressed": isChosen }) as AccessibilityProps;
