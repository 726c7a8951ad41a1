import { URLS } from "../../foundation/config/urls";

const SCHEME = "kivopickem://";

/** The path of the app that a link leads to, "deposit?promoSlug=match100"; undefined for a link to elsewhere. */
export function pathOfLink(link: string) {
  if (link.startsWith(SCHEME)) return link.slice(SCHEME.length);
  if (!/^[a-z][a-z\d+.-]*:/i.test(link)) return link;
  const sharedEntries = `${URLS.APP_LINKS_URL}/e/`;
  if (link.startsWith(sharedEntries)) return `entry/${link.slice(sharedEntries.length)}`;
  if (!link.startsWith(URLS.APP_LINKS_ORIGIN)) return undefined;
  const rest = link.slice(URLS.APP_LINKS_ORIGIN.length);
  // Another host may begin with the name of ours.
  return /^(?:[/?#]|$)/.test(rest) ? rest.replace(/^\/+/, "") : undefined;
}

/** What may be logged of a link: its values can hold a sign-in code or a person's data, also within another link. */
export const loggedLink = (link = "") => link.replace(/(?:[?#]|%3f|%23).*/is, "");
