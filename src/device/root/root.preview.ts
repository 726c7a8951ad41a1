import { controls } from "../simulatedPhone/controls";
import { PhoneWithControls } from "../simulatedPhone/PhoneWithControls";
import { paymentsWindow } from "../simulatedPhone/payments";
import { chooseRoot as chooseInBrowser } from "./root.web";
import type { ChooseRoot } from "./types";

/** Room for a phone and its controls. Smaller windows, and browsers driven by tests, show the app alone. */
const isDesk = () => window.parent === window && window.innerWidth >= 800 && !navigator.webdriver;

export const chooseRoot: ChooseRoot = (App) => {
  if (typeof document === "undefined") return App;
  window.phone = controls;
  // A payment page has led to a link of the app, which on a phone opens the app that runs.
  if (window.name === paymentsWindow) {
    window.parent.phone?.openLink(location.href);
    return () => null;
  }
  return isDesk() ? PhoneWithControls : chooseInBrowser(App);
};
