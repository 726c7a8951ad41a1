import type { TextInputChangeEvent } from "react-native";
import { applyMask, type Mask } from "./mask";

/** A browser moves the caret to the end of a text that is rewritten. */
export function keepCaret(event: TextInputChangeEvent, mask: Mask) {
  const input = event.target as unknown as HTMLInputElement;
  const { selectionStart, value } = input;
  if (selectionStart === null || selectionStart === value.length) return;
  const caret = applyMask(value.slice(0, selectionStart), mask).shown.length;
  // By then React has written the new text.
  queueMicrotask(() => input.setSelectionRange(caret, caret));
}
