import { CONSTANTS } from "../../foundation/config/constants";

/** Whether a page asks for a sign-in of the provider's own, which banks don't allow within another page. */
export function shouldOpenInAppBrowser(address: unknown): address is string {
  if (typeof address !== "string" || !URL.canParse(address) || !address.includes("/oauth/login")) return false;
  const { protocol, hostname } = new URL(address);
  const isOwn = (domain: string) => hostname === domain || hostname.endsWith(`.${domain}`);
  return protocol === "https:" && CONSTANTS.TRUSTLY_DOMAINS.some(isOwn);
}
