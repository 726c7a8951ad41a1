import { record } from "../recorder/recorder";
import type { CopyText } from "./types";

export const copyText: CopyText = async (text) => {
  record("clipboard", "copyText", text);
  // Lets developers paste it elsewhere, if the browser permits that.
  await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
};
