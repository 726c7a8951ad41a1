import type { english } from "../english/english";
import { common } from "../english/general/common";

/** The texts at hand. The bundler lets all code bring those that it names: see `scripts/bundler/textsWithCode.cjs`. */
export const memory: Partial<typeof english> = { common };
