import { createPageStorage } from "./pageStorage";

/** Texts that last as long as a browser's tab, also while it shows pages of others. A phone forgets them with its end. */
export const tabStorage = createPageStorage(() => undefined);
