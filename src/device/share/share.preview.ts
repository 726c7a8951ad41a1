/*
 * Stands in for sharing on the simulated phone: both share calls hand their options to the
 * recorder, and the package check is answered from the phone's state.
 */
import { record } from "../recorder/recorder";
import { hasPackage } from "../simulatedPhone/appsForLinks";
import { phone } from "../simulatedPhone/phone";
import type { ShareModule } from "./types";

export const Share: ShareModule = {
  hasSheet: true,
  open: async (options) => record("share", "open", options),
  shareSingle: async (options) => record("share", "shareSingle", options),
  // Reads the state at each call, so switching `otherApps` to "missing" makes the next answer
  // false.
  isPackageInstalled: async (name) => ({ isInstalled: hasPackage(phone.get(), name) }),
};
