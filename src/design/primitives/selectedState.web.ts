import type { AccessibilityProps } from "react-native";

/** Buttons in browsers support `aria-pressed`, not `aria-selected`. */
export const selectedState = (isSelected: boolean) => ({ "aria-pressed": isSelected }) as AccessibilityProps;
