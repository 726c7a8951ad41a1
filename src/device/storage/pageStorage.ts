import { warnOnce } from "../warnings/warnings";
import type { KeyValueStorage } from "./types";

/**
 * A browser's storage that never throws: it may be switched off, full or damaged, and the app must start all the same.
 * What the page can't take is held until the page closes.
 */
export function createPageStorage(page: () => Storage | undefined) {
  const held = new Map<string, string>();

  function attempt<Result>(use: (storage: Storage) => Result): Result | undefined {
    try {
      const storage = page();
      return storage && use(storage);
    } catch (error) {
      warnOnce("storage", "[Storage] The browser's storage fails; values last until the page closes", error);
    }
  }

  const removeItem = (key: string) => {
    held.delete(key);
    attempt((storage) => storage.removeItem(key));
  };

  return {
    getItem: (key: string) => held.get(key) ?? attempt((storage) => storage.getItem(key)) ?? null,
    setItem(key: string, value: string) {
      const isStored = attempt((storage) => {
        storage.setItem(key, value);
        return true;
      });
      if (isStored) held.delete(key);
      else {
        // The old value would come back at the next start as if it were the current one.
        removeItem(key);
        held.set(key, value);
      }
    },
    removeItem,
    getAllKeys: () => [...new Set([...(attempt((storage) => Object.keys(storage)) ?? []), ...held.keys()])],
    removeMany: (keys: readonly string[]) => keys.forEach(removeItem),
  } satisfies KeyValueStorage;
}
