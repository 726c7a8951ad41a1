import type { Release } from "./types";

/** A phone's app contains all its code, so a new release doesn't make it outdated while it runs. */
export const release: Release = { reloadIfOutdated: async () => false };
