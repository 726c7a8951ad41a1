import { english } from "../english/english";

/** The texts at hand: on phones all of them. */
export const memory: Partial<typeof english> = english;
