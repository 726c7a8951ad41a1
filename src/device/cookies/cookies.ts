import type { Cookies } from "./types";

export const cookies: Cookies = { get: () => undefined, set: () => {} };
