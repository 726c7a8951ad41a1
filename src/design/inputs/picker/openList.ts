import type { Picker } from "@react-native-picker/picker";
import { Keyboard } from "react-native";

/** Opens Android's dialog of items. */
export function openList(picker: Picker<string> | null) {
  Keyboard.dismiss();
  picker?.focus();
}
