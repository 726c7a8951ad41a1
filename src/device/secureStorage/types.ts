import type { KeyValueStorage } from "../storage/types";

/** Storage that phones encrypt. Keys may contain only letters, digits, ".", "-" and "_". */
export type SecureStorage = Pick<KeyValueStorage, "getItem" | "setItem" | "removeItem">;
