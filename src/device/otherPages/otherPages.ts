import { holdHere, turnsBy } from "./parts/turns";
import type { OtherPages } from "./types";

export const otherPages: OtherPages = { onStored() {}, startAgain() {}, takeTurn: turnsBy(holdHere) };
