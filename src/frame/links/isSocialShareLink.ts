import { URLS } from "../../foundation/config/urls";

/** Whether a link leads to a Picks entry that someone shared. */
export const isSocialShareLink = (link?: string | null) =>
  [`${URLS.APP_LINKS_URL}/e/`, "kivopickem://entry/", "entry/"].some((start) => link?.startsWith(start));
