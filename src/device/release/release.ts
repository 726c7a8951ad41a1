import type { Release } from "./types";

export const release: Release = { reloadIfOutdated: async () => false };
