import { createPageStorage } from "./pageStorage";

export const tabStorage = createPageStorage(() => globalThis.sessionStorage);
