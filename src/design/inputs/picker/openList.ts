import type { Picker } from "@react-native-picker/picker";
import { Keyboard } from "react-native";

/** Opens Android's dialog of items. On iOS the picker is open already. */
export function openList(picker: Picker<string> | null) {
  Keyboard.dismiss();
  picker?.focus();
}
