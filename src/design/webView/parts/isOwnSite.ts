import { URLS } from "../../../foundation/config/urls";
import { getWebDomain } from "../../../foundation/config/webClient";

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined);

/** Whether a page belongs to one of the sites that we run ourselves. */
export function isOwnSite(address: string) {
  const origin = originOf(address);
  const sites = [getWebDomain(), URLS.APP_LINKS_ORIGIN, URLS.OPERATOR_SITE_URL, URLS.PROMO_RAF_PAGE_URL];
  return origin !== undefined && sites.some((site) => originOf(site) === origin);
}
