import { createPageStorage } from "./pageStorage";

/** Lasts as long as the browser's tab, even while it shows other sites. On phones it stays in memory until the app is closed. */
export const tabStorage = createPageStorage(() => undefined);
