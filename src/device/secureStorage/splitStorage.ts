import type { SecureStorage } from "./types";

/** The system's secure storage takes about 2 KB per value. */
const partLength = 2000;

/** Encodes the text in ASCII: it is split at any position, and each character must take exactly one byte. */
const toAscii = (text: string) =>
  text.replace(/[%\u0080-\uffff]/g, (letter) => `%${letter.charCodeAt(0).toString(16).padStart(4, "0")}`);
const fromAscii = (text: string) =>
  text.replace(/%([0-9a-f]{4})/g, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)));

const otherSet = (set: string) => (set === "a" ? "b" : "a");

/**
 * Splits long values into parts that the secure storage takes. A new value's parts are written beside the old ones, and a note
 * in the plain storage then names the valid set, so an interrupted write leaves the old value intact. Deleting the app removes
 * the note and so invalidates the value, although iOS keeps secure values for the next install.
 */
export function createSplitStorage(secure: SecureStorage, notes: SecureStorage): SecureStorage {
  const noteKey = (key: string) => `secure.${key}`;
  const partKey = (key: string, set: string, index: number) => `${key}.${set}.${index}`;

  /** Also returns true for a part that the system can no longer decrypt. */
  async function exists(part: string) {
    try {
      return (await secure.getItem(part)) !== null;
    } catch {
      return true;
    }
  }

  async function removeParts(key: string, set: string) {
    for (let index = 0; await exists(partKey(key, set, index)); index++)
      await secure.removeItem(partKey(key, set, index));
  }

  async function removeAll(key: string) {
    await notes.removeItem(noteKey(key));
    await removeParts(key, "a");
    await removeParts(key, "b");
  }

  async function read(key: string) {
    const [set, count] = (await notes.getItem(noteKey(key)))?.split(".") ?? [];
    if (!set) {
      await removeAll(key);
      return null;
    }
    const parts = await Promise.all(
      Array.from({ length: Number(count) }, (_, index) => secure.getItem(partKey(key, set, index))),
    );
    return parts.includes(null) ? null : fromAscii(parts.join(""));
  }

  async function write(key: string, value: string) {
    const [oldSet = "b"] = (await notes.getItem(noteKey(key)))?.split(".") ?? [];
    const set = otherSet(oldSet);
    await removeParts(key, set);
    const text = toAscii(value);
    const count = Math.ceil(text.length / partLength);
    for (let index = 0; index < count; index++)
      await secure.setItem(partKey(key, set, index), text.slice(index * partLength, (index + 1) * partLength));
    await notes.setItem(noteKey(key), `${set}.${count}`);
    await removeParts(key, oldSet);
  }

  // Operations run one after the other, because a session is often saved again before the last write has finished.
  let last: Promise<unknown> = Promise.resolve();
  function inOrder<Result>(work: () => Promise<Result>) {
    const turn = last.then(work);
    last = turn.catch(() => {});
    return turn;
  }

  return {
    getItem: (key) => inOrder(() => read(key)),
    setItem: (key, value) => inOrder(() => write(key, value)),
    removeItem: (key) => inOrder(() => removeAll(key)),
  };
}
