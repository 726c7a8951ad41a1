import { URLS } from "../../foundation/config/urls";

const SCHEME = "kivopickem://";

/**
 * Returns the app's path that a link leads to, "deposit?promoSlug=match100", or undefined for a link to another site.
 */
export function pathOfLink(link: string) {
  if (link.startsWith(SCHEME)) return link.slice(SCHEME.length);
  const hasScheme = /^[a-z][a-z\d+.-]*:/i.test(link);
  if (!hasScheme) return link; // it is already a path
  const sharedEntries = `${URLS.APP_LINKS_URL}/e/`;
  if (link.startsWith(sharedEntries)) return `entry/${link.slice(sharedEntries.length)}`;
  if (!link.startsWith(URLS.APP_LINKS_ORIGIN)) return undefined;
  const rest = link.slice(URLS.APP_LINKS_ORIGIN.length);
  // Another host's name may start with ours.
  return /^(?:[/?#]|$)/.test(rest) ? rest.replace(/^\/+/, "") : undefined;
}

/** Whether a path opens the launch screen ("auth") or the sign-in ("login?code=…"). Other paths may contain these words, too. */
export const isSignInPath = (path: string) => /^(?:auth|login)\b/.test(path);

/** Whether a payment's or a bank's page returns to the app by this path. */
export const isPaymentReturnPath = (path = "") => /^deposit-status\b/.test(path);

/**
 * Returns the part of a link that may be logged. Its values can contain a sign-in code or personal data, also within
 * another link.
 */
export const loggedLink = (link = "") => link.replace(/(?:[?#]|%3f|%23).*/is, "");
