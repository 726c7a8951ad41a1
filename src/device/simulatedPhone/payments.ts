import { record } from "../recorder/recorder";
import { phone } from "./phone";

/** The name of the frame in which a payment provider's page covers the app. */
export const paymentsWindow = "payments-window";

let page: HTMLIFrameElement | undefined;

/**
 * Shows a provider's page over the app. The page ends by leading to a link of the app, which then opens it: see the
 * preview's root.
 */
export const paymentsWindowModule = {
  openURL(address: string) {
    record("payments", "openURL", address);
    if (typeof document === "undefined") return;
    page?.remove();
    page = document.createElement("iframe");
    page.name = page.title = paymentsWindow;
    page.src = address;
    page.style.cssText = "position: fixed; inset: 0; width: 100%; height: 100%; border: 0; background: #fff";
    document.body.append(page);
  },
  closeWebView() {
    record("payments", "closeWebView");
    page?.remove();
  },
};

export const venmoModule = {
  initializeVenmoContext: async () => record("payments", "initializeVenmoContext"),
  async tokenizeVenmoPayment(...payment: unknown[]) {
    record("payments", "tokenizeVenmoPayment", ...payment);
    if (!phone.get().paysByVenmo) throw new Error("The user cancelled");
    return "venmo-token-1";
  },
};
