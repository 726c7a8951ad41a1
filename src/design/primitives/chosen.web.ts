import type { AccessibilityProps } from "react-native";

/** Buttons in browsers support `aria-pressed`, not `aria-selected`. */
export const chosen = (isChosen: boolean) => ({ "aria-pressed": isChosen }) as AccessibilityProps;
