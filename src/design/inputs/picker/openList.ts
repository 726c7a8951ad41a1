import type { Picker } from "@react-native-picker/picker";
import { Keyboard } from "react-native";

/** Android shows the items in a dialog. What iOS shows is open already. */
export function openList(picker: Picker<string> | null) {
  Keyboard.dismiss();
  picker?.focus();
}
