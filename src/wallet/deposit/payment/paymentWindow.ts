import { links } from "../../../device/links/links";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";
import { onButtonPress } from "../../../device/presses/buttonPresses";
import { countPaymentPage } from "../../../foundation/money/activity";
import { isPaymentReturnPath, pathOfLink } from "../../../frame/links/linkPath";

/**
 * Shows a provider's page in its own window, which returns by a link. Without the native module, the browser opens
 * the page; in the web client it replaces the app.
 */
export function openPaymentWindow(url: string) {
  const window = findNativeModule("PaymentsWebView");
  if (!window) return links.leaveTo(url, { keepsScreenInHistory: false });
  window.openURL(url);
  const stopCounting = countPaymentPage();
  // The window doesn't report that the user has closed it. It covers the app's buttons, so a press on one shows that.
  const stopWaitingForPress = onButtonPress(() => {
    stopWaitingForPress();
    stopCounting();
  });
  // The window stays open until the app closes it. It would cover the sign-in if the session has expired in the meantime.
  const stopListening = links.onLink((link) => {
    if (!isPaymentReturnPath(pathOfLink(link))) return;
    stopListening();
    window.closeWebView();
  });
}
