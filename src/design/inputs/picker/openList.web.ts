import type { Picker } from "@react-native-picker/picker";

/** Opens the browser's list of items. Returns a function that gives the focus back to the element that had it before. */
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
    // The browser focuses the body when it removes a focused list. Any other element was focused by the user.
    const isFocusLost = document.activeElement === document.body;
    if (isFocusLost && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
}
