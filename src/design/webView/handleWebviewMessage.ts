import { Share } from "../../device/share/share";
import type { ShareOptions } from "../../device/share/types";
import type { WebViewMessage } from "../../device/webView/types";
import { URLS } from "../../foundation/config/urls";
import { getWebDomain } from "../../foundation/config/webClient";
import { logger } from "../../foundation/logging/logger";

/** Where a page leads: to a deposit with its promotion, or to another path of the app. */
function pathOf({ linkTo, promoSlug }: { linkTo: unknown; promoSlug?: unknown }) {
  if (typeof linkTo !== "string") throw new Error("A page asked for no path");
  const isForPromotion = linkTo === "deposit" && typeof promoSlug === "string" && promoSlug !== "";
  return isForPromotion ? `/deposit?promoSlug=${encodeURIComponent(promoSlug)}` : `/${linkTo}`;
}

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined);

/** Whether a page belongs to one of the sites that we run ourselves. */
function isOwnSite(address: string) {
  const origin = originOf(address);
  const sites = [getWebDomain(), URLS.APP_LINKS_ORIGIN, URLS.OPERATOR_SITE_URL, URLS.PROMO_RAF_PAGE_URL];
  return origin !== undefined && sites.some((site) => originOf(site) === origin);
}

/**
 * Does what a page of our own asks for by a message. Links open pages of others too, which could steer the user. A message
 * that can't be followed is logged and dropped.
 */
export async function handleWebviewMessage(
  { nativeEvent }: WebViewMessage,
  linkTo?: (path: string) => void,
  share: (options: ShareOptions) => unknown = Share.open,
) {
  if (!isOwnSite(nativeEvent.url)) return;
  try {
    const { type, payload } = JSON.parse(nativeEvent.data || "{}");
    if (type === "CALL_NATIVE_SHARE") await share({ ...payload, failOnCancel: false });
    else if (type === "CALL_NATIVE_NAVIGATION") linkTo?.(pathOf(payload));
  } catch (error) {
    logger.error("ModalWebView-onMessage", error);
  }
}
