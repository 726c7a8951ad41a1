import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = {
  onStored(key, listener) {
    window.addEventListener("storage", (event) => {
      if (event.key === key) listener(event.newValue);
    });
  },
  onComingBack: (listener) => window.addEventListener("pageshow", ({ persisted }) => persisted && listener()),
  startAgain: () => location.reload(),
  takeTurn: createLock(lockInBrowser),
};
