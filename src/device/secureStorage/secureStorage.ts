import { deleteItemAsync, getItemAsync, setItemAsync, WHEN_UNLOCKED_THIS_DEVICE_ONLY } from "expo-secure-store";
import { storage } from "../storage/storage";
import { createSplitStorage } from "./splitStorage";
import type { SecureStorage } from "./types";

export const secureStorage: SecureStorage = createSplitStorage(
  {
    getItem: (key) => getItemAsync(key),
    // On iOS what is stored any other way goes into backups.
    setItem: (key, value) => setItemAsync(key, value, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY }),
    removeItem: (key) => deleteItemAsync(key),
  },
  storage,
);
