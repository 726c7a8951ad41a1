import type { Picker } from "@react-native-picker/picker";

/** Gives the way back to what had the focus before. */
export function openList(picker: Picker<string> | null) {
  const list = picker as unknown as HTMLSelectElement | null;
  const opener = document.activeElement;
  list?.focus();
  try {
    list?.showPicker();
  } catch {
    // An older browser, or no press has led here. The keyboard opens it.
  }
  return () => {
    const hasMovedOn = document.activeElement !== document.body;
    if (!hasMovedOn && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
}
