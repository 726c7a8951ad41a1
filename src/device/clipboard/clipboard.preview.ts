import { record } from "../recorder/recorder";
import type { CopyText } from "./types";

export const copyText: CopyText = async (text) => {
  record("clipboard", "copyText", text);
  // Also for pasting elsewhere, where the browser lets it.
  await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
};
