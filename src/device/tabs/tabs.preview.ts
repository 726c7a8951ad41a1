import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherTabs } from "./types";

/**
 * The preview behaves like a phone, which has no other tabs. Only the lock is the browser's, because several tabs with the preview
 * share their storage.
 */
/** Like a phone, the simulated one runs the app only once, so there are no other tabs to listen to. */
export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  reloadPage() {},
  withLock: createLock(lockInBrowser),
};
