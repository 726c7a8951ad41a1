import type { Release } from "./types";

export const release: Release = { startNewest: async () => false };
