import { english } from "../english/english";

/** The loaded texts: on phones all of them, in browsers those that the loaded code uses. */
export const loadedTexts: Partial<typeof english> = english;
