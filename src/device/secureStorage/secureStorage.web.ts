import { storage } from "../storage/storage";
import type { SecureStorage } from "./types";

/** Browsers have no encrypted storage. */
export const secureStorage: SecureStorage = storage;
