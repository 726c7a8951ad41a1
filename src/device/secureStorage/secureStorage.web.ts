import { storage } from "../storage/storage";
import type { SecureStorage } from "./types";

/** A browser has no safer place. */
export const secureStorage: SecureStorage = storage;
