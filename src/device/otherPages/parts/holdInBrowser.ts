import { type Hold, holdHere } from "./turns";

const holdLock: Hold = async (name, work) => navigator.locks.request(name, work);

/**
 * For browsers without locks and pages without https, which have none either. One page at a time may write into a
 * database's store, and the browser ends that when the page closes. It also ends when no question is left open, so each
 * answer asks the next one: half a processor is busy meanwhile.
 */
const holdStore: Hold = (name, work) =>
  new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open(`turn: ${name}`);
    opening.onupgradeneeded = () => opening.result.createObjectStore("turn");
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const database = opening.result;
      const writing = database.transaction("turn", "readwrite");
      const ask = (next: () => void) => {
        writing.objectStore("turn").get(0).onsuccess = next;
      };
      let isAtWork = true;
      const goOn = () => {
        if (isAtWork) ask(goOn);
        else database.close();
      };
      writing.onabort = () => reject(writing.error);
      writing.oncomplete = () => resolve();
      ask(() => {
        void work().then(() => {
          isAtWork = false;
        });
        goOn();
      });
    };
  });

/** A browser that keeps no data for the page refuses the first two. Its pages then share nothing to fight over. */
const ways = [holdLock, holdStore, holdHere];

export async function holdInBrowser(name: string, work: () => Promise<void>) {
  let hasBegun = false;
  const begin = () => {
    hasBegun = true;
    return work();
  };
  for (const hold of ways) {
    try {
      return await hold(name, begin);
    } catch {
      if (hasBegun) return;
    }
  }
}
