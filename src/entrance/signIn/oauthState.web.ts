import { tabStorage } from "../../device/storage/tabStorage";

const KEY = "sign-in";
/** Marks the `state` of a second attempt. */
const RETRY_PREFIX = "again-";

const randomText = () => [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(36)).join("");

/**
 * Adds a random `state` to the identity server's URL, and remembers it in this tab. It proves that a returned code belongs to this
 * sign-in. Without it, an attacker's link could sign the user in to the attacker's account.
 */
export function addOAuthState(url: string, isRetry: boolean) {
  const oauthState = (isRetry ? RETRY_PREFIX : "") + randomText();
  tabStorage.setItem(KEY, oauthState);
  return `${url}&state=${oauthState}`;
}

/**
 * Returns what to do with the code that the identity server's redirect brought. It may only be used if the redirect's `state` is
 * the one that this tab has stored. If not, the user signs in again, but only once: in a tab that can't store anything, further
 * attempts would loop forever.
 */
export function checkOAuthState(oauthState = ""): "use the code" | "sign in again" | "give up" {
  const expected = tabStorage.getItem(KEY) ?? "";
  tabStorage.removeItem(KEY);
  if (oauthState && oauthState === expected) return "use the code";
  const wasRetry = [oauthState, expected].some((state) => state.startsWith(RETRY_PREFIX));
  return wasRetry ? "give up" : "sign in again";
}
