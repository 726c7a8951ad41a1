import type { Picker } from "@react-native-picker/picker";

/** Returns a function that returns the focus to the element that had it. */
export function openList(picker: Picker<string> | null) {
  const list = picker as unknown as HTMLSelectElement | null;
  const opener = document.activeElement;
  list?.focus();
  try {
    list?.showPicker();
  } catch {
    // Older browsers lack `showPicker`, and others only allow it after a press. The keyboard still opens the list.
  }
  return () => {
    const hasMovedOn = document.activeElement !== document.body;
    if (!hasMovedOn && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
}
