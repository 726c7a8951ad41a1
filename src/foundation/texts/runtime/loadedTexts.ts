import { english } from "../english/english";

/** The loaded texts: on phones all of them, in browsers only those that the open screens use. */
export const loadedTexts: Partial<typeof english> = english;
