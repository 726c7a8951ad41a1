import { record } from "../recorder/recorder";
import { phone } from "./phone";

/** The name of the frame that shows a payment provider's page over the app. */
export const paymentsFrameName = "payments-window";

let closePage = () => {};

/** Shows a page over the app until the app, its "Close" button or the back button closes it. */
function showPage(address: string) {
  closePage();
  const dialog = document.createElement("dialog");
  dialog.style.cssText =
    "display: flex; flex-direction: column; width: 100%; height: 100%; max-width: none; max-height: none; border: 0; padding: 0";
  const button = document.createElement("button");
  button.textContent = "Close";
  button.style.cssText =
    "padding: 14px 16px; border: 0; background: #101114; color: #EDEFF3; font: 600 15px sans-serif; text-align: left";
  button.onclick = () => closePage();
  const page = document.createElement("iframe");
  page.name = page.title = paymentsFrameName;
  page.src = address;
  page.style.cssText = "flex: 1; border: 0";
  dialog.append(button, page);

  const stopListeningToBack = phone.back.onPress(() => closePage());
  closePage = () => {
    stopListeningToBack();
    dialog.remove();
    closePage = () => {};
  };
  document.body.append(dialog);
  dialog.showModal();
}

/** The provider's page ends at a link to the app. `root.preview.ts` hands that link to the app that runs. */
export const paymentsWindowModule = {
  openURL(address: string) {
    record("payments", "openURL", address);
    if (typeof document !== "undefined") showPage(address);
  },
  closeWebView() {
    record("payments", "closeWebView");
    closePage();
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
