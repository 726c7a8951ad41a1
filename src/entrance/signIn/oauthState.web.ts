import { tabStorage } from "../../device/storage/tabStorage";

const KEY = "sign-in";
const AGAIN = "again-";

const randomText = () => [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(36)).join("");

/**
 * Adds a random `state` to the identity server's URL, and remembers it in this tab. It proves that a returned code
 * belongs to this sign-in: a link may contain the code of a stranger's.
 */
export function addOAuthState(url: string, isRepeated: boolean) {
  const oauthState = (isRepeated ? AGAIN : "") + randomText();
  tabStorage.setItem(KEY, oauthState);
  return `${url}&state=${oauthState}`;
}

/**
 * Returns whose sign-in has redirected here, by its `state`. "forgotten" means that this tab has already started again
 * and still can't remember its own: another try would loop forever.
 */
export function checkOAuthState(oauthState = ""): "own" | "foreign" | "forgotten" {
  const expected = tabStorage.getItem(KEY) ?? "";
  tabStorage.removeItem(KEY);
  if (oauthState && oauthState === expected) return "own";
  return [oauthState, expected].some((each) => each.startsWith(AGAIN)) ? "forgotten" : "foreign";
}
