import { createLock, lockInPage } from "./parts/locks";
import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStorageChange() {},
  onPageRestored() {},
  reloadPage() {},
  withLock: createLock(lockInPage),
};
