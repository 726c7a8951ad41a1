import type { SecureStorage } from "./types";

/** The system's store takes about 2 KB a value. */
const partLength = 2000;

/** Texts are cut anywhere, so every letter must survive alone and take one byte. */
const toPlainLetters = (text: string) =>
  text.replace(/[%\u0080-\uffff]/g, (letter) => `%${letter.charCodeAt(0).toString(16).padStart(4, "0")}`);
const fromPlainLetters = (text: string) =>
  text.replace(/%([0-9a-f]{4})/g, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)));

const otherSet = (set: string) => (set === "a" ? "b" : "a");

/**
 * Keeps long values in a store for short ones. The parts of a new value are written beside those of the old one, and
 * a note in the plain store says which set counts: an interrupted write leaves the old value whole. The note goes when
 * the app is deleted or its plain store cleared, and the value with it, although iOS keeps its secrets for a new install.
 */
export function createSplitStorage(secure: SecureStorage, notes: SecureStorage): SecureStorage {
  const noteKey = (key: string) => `secure.${key}`;
  const partKey = (key: string, set: string, index: number) => `${key}.${set}.${index}`;

  /** Also true of a part that the system can't decrypt any more. */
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
    return parts.includes(null) ? null : fromPlainLetters(parts.join(""));
  }

  async function write(key: string, value: string) {
    const [oldSet = "b"] = (await notes.getItem(noteKey(key)))?.split(".") ?? [];
    const set = otherSet(oldSet);
    await removeParts(key, set);
    const text = toPlainLetters(value);
    const count = Math.ceil(text.length / partLength);
    for (let index = 0; index < count; index++)
      await secure.setItem(partKey(key, set, index), text.slice(index * partLength, (index + 1) * partLength));
    await notes.setItem(noteKey(key), `${set}.${count}`);
    await removeParts(key, oldSet);
  }

  // One after the other: a session is often saved again while the last save still runs.
  let last: Promise<unknown> = Promise.resolve();
  function inTurn<Result>(work: () => Promise<Result>) {
    const turn = last.then(work);
    last = turn.catch(() => {});
    return turn;
  }

  return {
    getItem: (key) => inTurn(() => read(key)),
    setItem: (key, value) => inTurn(() => write(key, value)),
    removeItem: (key) => inTurn(() => removeAll(key)),
  };
}
