import type { KeyValueStorage } from "../storage/types";

/** Encrypted storage. Keys may contain only letters, digits, ".", "-" and "_". */
export type SecureStorage = Pick<KeyValueStorage, "getItem" | "setItem" | "removeItem">;
