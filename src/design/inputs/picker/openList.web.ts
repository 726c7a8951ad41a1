import type { Picker } from "@react-native-picker/picker";

export function openList(picker: Picker<string> | null) {
  const list = picker as unknown as HTMLSelectElement | null;
  list?.focus();
  try {
    list?.showPicker();
  } catch {
    // An older browser, or no press has led here. The keyboard opens it.
  }
}
