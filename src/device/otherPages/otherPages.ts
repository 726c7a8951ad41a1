import type { OtherPages } from "./types";

export const otherPages: OtherPages = { onStored() {}, startAgain() {} };
