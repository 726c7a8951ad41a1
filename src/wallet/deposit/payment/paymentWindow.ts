import { links } from "../../../device/links/links";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";

const findWindow = () => findNativeModule("PaymentsWebView");

/**
 * Shows a provider's page in its own window, which returns by a link. Without the native module, the browser opens
 * the page; in the web client it replaces the app.
 */
export function openPaymentWindow(address: string) {
  const window = findWindow();
  if (window) window.openURL(address);
  else links.leaveTo(address, { staysInHistory: false });
}

export function closePaymentWindow() {
  try {
    findWindow()?.closeWebView();
  } catch {
    // No window was open.
  }
}
