import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { OpenBrowserSession } from "./types";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  record("inAppBrowser", "openBrowserSession", address);
  return phone.get().finishesBrowserSession;
};
