import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStorageChange(key, listener) {
    window.addEventListener("storage", (event) => {
      if (event.key === key) listener(event.newValue);
    });
  },
  onPageRestored: (listener) => window.addEventListener("pageshow", ({ persisted }) => persisted && listener()),
  restartApp: () => location.replace("/"),
  withLock: createLock(lockInBrowser),
};
