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

/**
 * Normalizes a path: decodes percent-encoded letters, digits and hyphens, and removes redundant slashes. The paths of the homes get a final
 * slash, because that identifies all paths of a product.
 */
export function normalizePath(path: string) {
  const queryStart = path.search(/[?#]|$/);
  const pathname = path
    .slice(0, queryStart)
    // Otherwise "%%373" would become "%73", which React Navigation decodes.
    .replace(/%(?![\da-f]{2})/gi, "%25")
    .replace(/%(?:2d|3\d|[46][1-9a-f]|[57][\da])/gi, (letter) => decodeURIComponent(letter))
    .replace(/\/+/g, "/")
    .replace(/^\//, "")
    .replace(/^(?:picks|sbk)$/, "$&/");
  return pathname + path.slice(queryStart);
}

/** Whether a path opens the launch screen ("auth") or the sign-in ("login?code=…"). Other paths may contain these words, too. */
export const isSignInPath = (path: string) => /^(?:auth|login)\b/.test(normalizePath(path));

/** Whether a payment's or a bank's page returns to the app by this path. */
export const isPaymentReturnPath = (path = "") => /^deposit-status\b/.test(path);

/**
 * Returns the part of a link that may be logged. Its values can contain a sign-in code or personal data, also within
 * another link.
 */
export const loggedLink = (link = "") => link.replace(/(?:[?#]|%3f|%23).*/is, "");
