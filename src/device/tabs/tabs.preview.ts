import { lockInBrowser } from "./parts/browserLock";
import { createLock } from "./parts/locks";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = {
  onStored() {},
  onComingBack() {},
  startAgain() {},
  takeTurn: createLock(lockInBrowser),
};
