import { record } from "../recorder/recorder";
import type { CopyText } from "./types";

/** For the preview, which simulates a phone in a browser. */
export const copyText: CopyText = async (text) => {
  record("clipboard", "copyText", text);
  // Lets developers paste it elsewhere, if the browser permits that.
  await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
};
