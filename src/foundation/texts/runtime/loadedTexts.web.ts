import type { english } from "../english/english";
import { common } from "../english/general/common";

/** The loaded texts. The bundler makes each file load the namespaces that it uses: see `scripts/bundler/splitTexts.cjs`. */
export const loadedTexts: Partial<typeof english> = { common };
