import { links } from "../../../device/links/links";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";
import { isPaymentReturnPath, pathOfLink } from "../../../frame/links/linkPath";

/**
 * Shows a provider's page in its own window, which returns by a link. Without the native module, the browser opens
 * the page; in the web client it replaces the app.
 */
export function openPaymentWindow(url: string) {
  const window = findNativeModule("PaymentsWebView");
  if (!window) return links.leaveTo(url, { keepsScreenInHistory: false });
  window.openURL(url);
  // The window stays open until the app closes it. It would cover the sign-in if the session has expired in the meantime.
  const stopListening = links.onLink((link) => {
    if (!isPaymentReturnPath(pathOfLink(link))) return;
    stopListening();
    window.closeWebView();
  });
}
