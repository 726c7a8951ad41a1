import { createPageStorage } from "./pageStorage";

/** Lasts as long as the browser's tab, even while it shows other sites. On phones it lasts until the app is closed. */
export const tabStorage = createPageStorage(() => undefined);
