// In browsers, screen readers get its `role`.
export { TouchableOpacity as Touchable } from "react-native";
