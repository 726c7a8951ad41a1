import { tabStorage } from "../../device/storage/tabStorage";
import type { Sender } from "./signInMark.types";

const KEY = "sign-in";
const AGAIN = "again-";

const randomText = () => [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(36)).join("");

/**
 * Marks the sign-in that the address of the identity server's page begins, and remembers it in this tab. A link may bring
 * the code of a stranger's.
 */
export function markSignIn(address: string, isRepeated: boolean) {
  const mark = (isRepeated ? AGAIN : "") + randomText();
  tabStorage.setItem(KEY, mark);
  return `${address}&state=${mark}`;
}

/**
 * Whose sign-in has led back here, by its mark. A tab that has begun anew and still doesn't know its own can't remember
 * it: it would go back and forth for ever.
 */
export function readMark(mark = ""): Sender {
  const expected = tabStorage.getItem(KEY) ?? "";
  tabStorage.removeItem(KEY);
  if (mark && mark === expected) return "own";
  return [mark, expected].some((each) => each.startsWith(AGAIN)) ? "forgotten" : "foreign";
}
