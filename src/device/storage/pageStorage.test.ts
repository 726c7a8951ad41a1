/*
 * Runs `createPageStorage` against browser storages that fail in different ways. Within one page a
 * value must still be readable, listed and removable; a second wrapper around the same storage
 * plays the next start, as its memory is empty.
 */
import { createPageStorage } from "./pageStorage";

const refuse = () => {
  throw new DOMException("refused", "QuotaExceededError");
};

/** A browser's storage that is full: values can be read and removed, but not written. */
class FullStorage {
  /**
   * Values are own properties, as in a real `Storage`, so `Object.keys` lists them.
   */
  [key: string]: unknown;
  pick = "old";
  getItem(key: string) {
    return this[key] ?? null;
  }
  setItem() {
    refuse();
  }
  removeItem(key: string) {
    delete this[key];
  }
}
const createFullStorage = () => new FullStorage() as unknown as Storage;

const full = createFullStorage();
/**
 * Here the storage is found but its methods throw; in the "switched off" case below, getting it
 * already throws.
 */
const damaged = { getItem: refuse, setItem: refuse, removeItem: refuse } as unknown as Storage;

test.each<[state: string, getStorage: () => Storage | undefined]>([
  ["full", () => full],
  ["damaged", () => damaged],
  ["switched off", refuse],
  ["missing", () => undefined],
])("a value lasts until the page closes when the browser's storage is %s", (_, getStorage) => {
  const storage = createPageStorage(getStorage);
  storage.setItem("pick", "new");
  expect(storage.getItem("pick")).toBe("new");
  // The damaged storage also lists its method names as keys, so only "pick" is looked for.
  expect(storage.getAllKeys()).toContain("pick");
  storage.removeMany(["pick"]);
  expect(storage.getItem("pick")).toBeNull();
});

test("after a value that didn't fit, the next start doesn't find the older one", () => {
  const browserStorage = createFullStorage();
  createPageStorage(() => browserStorage).setItem("pick", "new");
  // The failed write removed "old" from the browser's storage and kept "new" only in the first
  // wrapper's memory, so nothing is found.
  expect(createPageStorage(() => browserStorage).getItem("pick")).toBeNull();
});
