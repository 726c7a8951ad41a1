import { warnOnce } from "../warnings/warnings";
import type { KeyValueStorage } from "./types";

/**
 * Wraps a browser's storage so that it never throws: it may be disabled, full or corrupt, and the app must start nevertheless.
 * Values that can't be stored are kept in memory until the page closes.
 */
export function createPageStorage(getStorage: () => Storage | undefined) {
  const inMemory = new Map<string, string>();

  function attempt<Result>(use: (storage: Storage) => Result): Result | undefined {
    try {
      const storage = getStorage();
      return storage && use(storage);
    } catch (error) {
      warnOnce("storage", "[Storage] The browser's storage fails; values last until the page closes", error);
    }
  }

  const removeItem = (key: string) => {
    inMemory.delete(key);
    attempt((storage) => storage.removeItem(key));
  };

  return {
    getItem: (key: string) => inMemory.get(key) ?? attempt((storage) => storage.getItem(key)) ?? null,
    setItem(key: string, value: string) {
      const isStored = attempt((storage) => {
        storage.setItem(key, value);
        return true;
      });
      if (isStored) inMemory.delete(key);
      else {
        // Otherwise the next start would restore an outdated value.
        removeItem(key);
        inMemory.set(key, value);
      }
    },
    removeItem,
    getAllKeys: () => [...new Set([...(attempt((storage) => Object.keys(storage)) ?? []), ...inMemory.keys()])],
    removeMany: (keys: readonly string[]) => keys.forEach(removeItem),
  } satisfies KeyValueStorage;
}
