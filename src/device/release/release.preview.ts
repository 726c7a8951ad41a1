import type { Release } from "./types";

/** The preview behaves like a phone's app, which contains all its code and so never becomes outdated while it runs. */
export const release: Release = { reloadIfOutdated: async () => false };
