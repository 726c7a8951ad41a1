import { type AccessibilityRole, TouchableOpacity, type TouchableOpacityProps } from "react-native";

/** React Native's own `TouchableOpacity` hides its `role` from phones' screen readers. */
export const Touchable = ({ role, ...props }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityRole={role as AccessibilityRole} {...props} />
);
