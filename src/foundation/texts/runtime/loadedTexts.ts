import { english } from "../english/english";

/** The loaded texts. On phones that is all of them. */
export const loadedTexts: Partial<typeof english> = english;
