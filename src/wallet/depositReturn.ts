import { URLS } from "../foundation/config/urls";

/** How a payment page has ended, whoever its provider is. */
export const PayPalStatus = {
  SUCCESS: "paypal_success",
  ERROR: "paypal_error",
  CARD_NOT_SUPPORTED_ERROR: "paypal_card_not_supported_error",
  WEBVIEW_ERROR: "paypal_webview_error",
  /** The user has left it. */
  DEFAULT: "paypal_default",
} as const;

/** The link by which payment pages lead back. */
export const getDepositStatusLink = () => `${URLS.APP_LINKS_ORIGIN}/deposit-status`;

/** What a payment page says as it leads back; undefined for any other address. */
export function readDepositReturn(address: string) {
  const link = getDepositStatusLink();
  const rest = address.slice(link.length);
  if (!address.startsWith(link) || !/^(?:[/?#]|$)/.test(rest)) return undefined;
  const values = new URLSearchParams(rest.replace(/^[^?]*/, "").replace(/#.*/, ""));
  const read = (name: string) => values.get(name) ?? "";
  return {
    selectedAmount: read("selectedAmount"),
    paymentProvider: read("paymentProvider"),
    currentStatus: read("currentStatus"),
  };
}
