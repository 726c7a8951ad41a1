import { URLS } from "../../foundation/config/urls";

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

const endings: string[] = [PayPalStatus.SUCCESS, PayPalStatus.ERROR, PayPalStatus.DEFAULT];

/**
 * How a payment page has ended, whoever its provider is: it leads to an address whose last segment says so, or back by the
 * link. Undefined while it goes on.
 */
export function readPageEnd(address: string) {
  const back = readDepositReturn(address);
  if (back) return back.currentStatus === PayPalStatus.SUCCESS ? PayPalStatus.SUCCESS : PayPalStatus.ERROR;
  const status = address.slice(address.lastIndexOf("/") + 1);
  return endings.find((end) => end === status);
}
