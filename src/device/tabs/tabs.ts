import { createLock, lockInPage } from "./parts/locks";
import type { OtherTabs } from "./types";

/** A phone runs the app only once, so there are no other tabs to listen to. Locks work within the app. */
export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  restartApp() {},
  isRestarting: () => false,
  withLock: createLock(lockInPage),
};
