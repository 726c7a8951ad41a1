import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherTabs } from "./types";

/**
 * Like a phone, the simulated one runs the app only once, so there are no other tabs to listen to. Only the lock is the
 * browser's, because several tabs with the preview share their storage.
 */
export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  reloadPage() {},
  withLock: createLock(lockInBrowser),
};
