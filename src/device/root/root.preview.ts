import { controls } from "../simulatedPhone/controls";
import { PhoneWithControls } from "../simulatedPhone/PhoneWithControls";
import { paymentsFrameName } from "../simulatedPhone/payments";
import { chooseRoot as chooseInBrowser } from "./root.web";
import type { ChooseRoot } from "./types";

/** Whether there is room for a phone and its controls. Small windows and automated browsers show only the app. */
const hasRoomForControls = () => window.parent === window && window.innerWidth >= 800 && !navigator.webdriver;

export const chooseRoot: ChooseRoot = (App) => {
  window.phone = controls;
  // This copy of the app runs in the frame of a payment page, which has just followed a link back to the app. A phone would pass the
  // link to the running app. That is the one around this frame.
  if (window.name === paymentsFrameName) {
    window.parent.phone?.openLink(location.href);
    return () => null;
  }
  return hasRoomForControls() ? PhoneWithControls : chooseInBrowser(App);
};
