import type { Picker } from "@react-native-picker/picker";

/** Android shows the items in a dialog. What iOS shows is open already. */
export const openList = (picker: Picker<string> | null) => picker?.focus();
