import { createLock, lockInPage } from "./parts/locks";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = {
  onStored() {},
  onComingBack() {},
  startAgain() {},
  takeTurn: createLock(lockInPage),
};
