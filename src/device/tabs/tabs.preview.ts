import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherTabs } from "./types";

/**
 * The simulated phone runs the app only once, so the app has no other tabs to listen to. But a developer may open several
 * previews in one browser. These share its storage, so they need the browser's lock.
 */
export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  restartApp() {},
  isRestarting: () => false,
  withLock: createLock(lockInBrowser),
};
