import type { TextInputChangeEvent } from "react-native";
import { applyMask, isOverfilled, type Mask } from "../masks";

/** Browsers move the caret to the end when a text is rewritten. This restores its position. */
export function keepCaret(event: TextInputChangeEvent, previousText: string, mask: Mask) {
  const input = event.target as unknown as HTMLInputElement;
  const { selectionStart, value } = input;
  if (selectionStart === null) return;
  const addedLength = value.length - previousText.length;
  const caret = isOverfilled(previousText, value, mask)
    ? selectionStart - addedLength // a full field drops the added characters
    : applyMask(value.slice(0, selectionStart), mask).shown.length;
  // Runs after React has written the new text.
  queueMicrotask(() => input.setSelectionRange(caret, caret));
}
