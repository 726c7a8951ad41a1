import { CONSTANTS } from "../../foundation/config/constants";

/** Whether a link comes from a campaign of the attribution service. */
export const isOneLink = (url: string) => {
  const domain = CONSTANTS.ONE_LINK_DOMAIN;
  return domain !== "" && url.includes(domain);
};

/** What a campaign's link is to open, as it stands there. */
export const extractDeepLinkValue = (url: string) => /deep_link_value=([^&]*)/.exec(url)?.[1];
