import { type Hold, holdHere } from "./turns";

const holdLock: Hold = async (name, work) => navigator.locks.request(name, work);

const answerOf = <Value>(request: IDBRequest<Value>) =>
  new Promise<Value>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Lets `use` work on the one store of a database, which all pages see alike. */
async function withStore<Result>(
  name: string,
  mode: IDBTransactionMode,
  use: (store: IDBObjectStore) => Promise<Result>,
) {
  const opening = indexedDB.open(name);
  opening.onupgradeneeded = () => opening.result.createObjectStore("turn");
  const database = await answerOf(opening);
  try {
    return await use(database.transaction("turn", mode).objectStore("turn"));
  } finally {
    database.close();
  }
}

/**
 * For browsers without locks and pages without https, which have none either. One page at a time may write into a
 * database's store, and the browser ends that when the page closes. It also ends when no question is left open, so each
 * answer asks the next one: half a processor is busy meanwhile.
 */
const holdStore: Hold = (name, work) =>
  withStore(`turn: ${name}`, "readwrite", async (store) => {
    await answerOf(store.get(0));
    let isAtWork = true;
    const working = work().finally(() => {
      isAtWork = false;
    });
    while (isAtWork) await answerOf(store.get(0));
    return working;
  });

/** A browser that keeps no data for the page refuses the first two. Its pages then share nothing to fight over. */
const ways = [holdLock, holdStore, holdHere];

/** In milliseconds. Browsers take a few, on a busy machine some hundred. */
const LONGEST_DELAY = 2000;

const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

async function waitForStored(key: string) {
  const end: number = (await withStore(key, "readonly", (store) => answerOf(store.get(0)))) ?? 0;
  // Signing out removes what is stored, this key too: nobody waits for it for long.
  while (Math.abs(Date.now() - end) < LONGEST_DELAY && Number(localStorage.getItem(key)) < end) await pause();
}

async function tellEnd(key: string) {
  const end = Math.max(Date.now(), Number(localStorage.getItem(key)) + 1);
  localStorage.setItem(key, `${end}`);
  await withStore(key, "readwrite", (store) => answerOf(store.put(end, 0)));
}

/** A browser that stores nothing has nothing to wait for, and one whose database never answers must not stop the work. */
async function attempt(step: Promise<void>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLong = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, LONGEST_DELAY);
  });
  await Promise.race([step, tooLong]).catch(() => {});
  clearTimeout(timer);
}

/**
 * Does the work once this page can read what the one before it has stored: `localStorage` reaches other pages later than
 * their turn does. So each turn ends with its time written there and into a database, which is never behind.
 */
async function afterOthers(name: string, work: () => Promise<void>) {
  const key = `end of turn: ${name}`;
  await attempt(waitForStored(key));
  await work();
  await attempt(tellEnd(key));
}

export async function holdInBrowser(name: string, work: () => Promise<void>) {
  let hasBegun = false;
  const begin = () => {
    hasBegun = true;
    return afterOthers(name, work);
  };
  for (const hold of ways) {
    try {
      return await hold(name, begin);
    } catch {
      if (hasBegun) return;
    }
  }
}
