import { links } from "../../../device/links/links";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";

const findWindow = () => findNativeModule("PaymentsWebView");

/**
 * Shows a provider's page in its own window, which returns by a link. Without the native module, the browser opens
 * the page; in the web client it replaces the app.
 */
export function openPaymentWindow(url: string) {
  const window = findWindow();
  if (window) window.openURL(url);
  else links.leaveTo(url, { keepsScreenInHistory: false });
}

export function closePaymentWindow() {
  try {
    findWindow()?.closeWebView();
  } catch {
    // No window was open.
  }
}
