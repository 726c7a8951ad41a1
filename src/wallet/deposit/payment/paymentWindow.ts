import { links } from "../../../device/links/links";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";

const findWindow = () => findNativeModule("PaymentsWebView");

/**
 * Shows a provider's page in a window of its own, which leads back by a link. Where there is none, the browser takes the
 * page: the web client's own window, which the app leaves.
 */
export function openPaymentWindow(address: string) {
  const window = findWindow();
  if (window) window.openURL(address);
  else links.leaveTo(address, { isReturnedTo: false });
}

export function closePaymentWindow() {
  try {
    findWindow()?.closeWebView();
  } catch {
    // There was none.
  }
}
