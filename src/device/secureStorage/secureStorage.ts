import { deleteItemAsync, getItemAsync, setItemAsync, WHEN_UNLOCKED_THIS_DEVICE_ONLY } from "expo-secure-store";
import { storage } from "../storage/storage";
import { createSplitStorage } from "./splitStorage";
import type { SecureStorage } from "./types";

/** Long values are stored in several parts. The plain storage only notes which parts are valid. */
export const secureStorage: SecureStorage = createSplitStorage(
  {
    getItem: (key) => getItemAsync(key),
    // Without this option iOS includes the value in backups.
    setItem: (key, value) => setItemAsync(key, value, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY }),
    removeItem: (key) => deleteItemAsync(key),
  },
  storage,
);
