import { tabStorage } from "../../device/storage/tabStorage";

const KEY = "sign-in";
/** Marks the `state` of a second attempt. */
const RETRY_PREFIX = "again-";

const randomText = () => [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(36)).join("");

/**
 * Adds a random `state` to the identity server's URL, and remembers it in this tab. It proves that a returned code
 * belongs to this sign-in: a link may contain a code from a stranger's.
 */
export function addOAuthState(url: string, isRetry: boolean) {
  const oauthState = (isRetry ? RETRY_PREFIX : "") + randomText();
  tabStorage.setItem(KEY, oauthState);
  return `${url}&state=${oauthState}`;
}

/**
 * Returns whether the redirect belongs to this tab's own sign-in, by its `state`. "forgotten" means that the tab has
 * already retried and still can't find the `state` that it stored: another retry would loop forever.
 */
export function checkOAuthState(oauthState = ""): "own" | "foreign" | "forgotten" {
  const expected = tabStorage.getItem(KEY) ?? "";
  tabStorage.removeItem(KEY);
  if (oauthState && oauthState === expected) return "own";
  return [oauthState, expected].some((state) => state.startsWith(RETRY_PREFIX)) ? "forgotten" : "foreign";
}
