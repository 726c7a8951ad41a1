import { holdHere, turnsBy } from "./parts/turns";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = {
  onStored() {},
  onComingBack() {},
  startAgain() {},
  takeTurn: turnsBy(holdHere),
};
