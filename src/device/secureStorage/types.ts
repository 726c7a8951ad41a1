import type { KeyValueStorage } from "../storage/types";

/** For values that must not be readable outside the app. Keys hold letters, digits, ".", "-" and "_" only. */
export type SecureStorage = Pick<KeyValueStorage, "getItem" | "setItem" | "removeItem">;
