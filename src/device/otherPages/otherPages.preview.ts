import { holdInBrowser } from "./parts/holdInBrowser";
import { turnsBy } from "./parts/turns";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = {
  onStored() {},
  onComingBack() {},
  startAgain() {},
  takeTurn: turnsBy(holdInBrowser),
};
