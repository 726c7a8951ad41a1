import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  reloadPage() {},
  withLock: createLock(lockInBrowser),
};
