import { URLS } from "../../foundation/config/urls";
import { isSocialShareLink } from "../../frame/links/isSocialShareLink";

/** What tells a share link from all others: "abc" of "kivopickem://entry/abc". Nothing for a link to elsewhere. */
function extractShortIdFromURL(link: string) {
  if (!isSocialShareLink(link)) return undefined;
  const isOfService = link.startsWith(`${URLS.APP_LINKS_URL}/e/`);
  return (isOfService ? new URL(link).pathname : link).split("/").at(-1);
}

/** The id as the service knows it. Undefined where a link has none, or one that would lead to another address. */
export function readShortId(link: string) {
  const [id = ""] = (extractShortIdFromURL(link) ?? "").split(/[?#]/);
  return ["", ".", ".."].includes(id) ? undefined : id;
}
