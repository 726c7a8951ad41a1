import { Share } from "../../device/share/share";
import type { ShareOptions } from "../../device/share/types";
import type { WebViewMessage } from "../../device/webView/types";
import { logger } from "../../foundation/logging/logger";
import { isOwnSite } from "./parts/isOwnSite";

/** Where a page leads: to a deposit with its promotion, or to another path of the app. */
function pathOf({ linkTo, promoSlug }: { linkTo: unknown; promoSlug?: unknown }) {
  if (typeof linkTo !== "string") throw new Error("A page asked for no path");
  const isForPromotion = linkTo === "deposit" && typeof promoSlug === "string" && promoSlug !== "";
  return isForPromotion ? `/deposit?promoSlug=${encodeURIComponent(promoSlug)}` : `/${linkTo}`;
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
