import { answerOf, withStore } from "./database";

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
export async function afterOthers(name: string, work: () => Promise<void>) {
  const key = `end of turn: ${name}`;
  await attempt(waitForStored(key));
  await work();
  await attempt(tellEnd(key));
}
