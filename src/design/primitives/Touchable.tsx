import { type AccessibilityRole, TouchableOpacity, type TouchableOpacityProps } from "react-native";

/** Takes presses and fades under the finger. React Native's own hides its `role` from phones' screen readers. */
export const Touchable = ({ role, ...props }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityRole={role as AccessibilityRole} {...props} />
);
