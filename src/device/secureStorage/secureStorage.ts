import { deleteItemAsync, getItemAsync, setItemAsync } from "expo-secure-store";
import { storage } from "../storage/storage";
import { createSplitStorage } from "./splitStorage";
import type { SecureStorage } from "./types";

export const secureStorage: SecureStorage = createSplitStorage(
  {
    getItem: (key) => getItemAsync(key),
    setItem: (key, value) => setItemAsync(key, value),
    removeItem: (key) => deleteItemAsync(key),
  },
  storage,
);
