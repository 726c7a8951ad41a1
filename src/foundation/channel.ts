import { isAndroid, isIos, isMobileBrowser, isWeb } from "../device/platform/platform";

export type Channel = "IOS" | "ANDROID" | "OTHER" | "MOBILE_WEB" | "WEB";

/** How the services name the kind of client that a request or a bet comes from. */
export function getChannel(): Channel {
  if (isIos) return "IOS";
  if (isAndroid) return "ANDROID";
  if (!isWeb) return "OTHER";
  return isMobileBrowser() ? "MOBILE_WEB" : "WEB";
}
