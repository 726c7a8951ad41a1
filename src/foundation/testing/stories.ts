import { settle } from "./badNetwork";
import { startChance } from "./chance";

// Stories about an app that may end at any moment, told by chance.

/** What the device has stored outlives every run of the app, and a test can read it. */
const device = {
  getItem: (key: string) => (Object.hasOwn(localStorage, key) ? localStorage[key] : null),
  setItem: (key: string, value: string) => Object.assign(localStorage, { [key]: value }),
  removeItem: (key: string) => delete localStorage[key],
};
Object.assign(globalThis, { localStorage: Object.create(device) });

export function emptyDevice() {
  for (const key of Object.keys(localStorage)) delete localStorage[key];
}

/** Ends a run of the app at once: from now on it stores nothing. `leave` makes it drop whatever it is at. */
export async function crash(leave: () => void) {
  const stored = { ...localStorage };
  leave();
  await settle();
  emptyDevice();
  Object.assign(localStorage, stored);
}

/** Leaves the device as an earlier version of the app, which stored no details of payments. */
export function dropPaymentDetails() {
  for (const [key, value] of Object.entries<string>(localStorage))
    if (key.startsWith("wish: ")) localStorage[key] = JSON.stringify({ ...JSON.parse(value), details: undefined });
}

/**
 * Tells so many stories, each by a seed of its own: a busy machine tells as many as an idle one. `SEED=17 npx jest …` begins
 * with the one that failed as 17, and `STORIES=5000 npx jest --testTimeout=9999999 …` tells more.
 */
export async function tellStories(count: number, tell: (log: string[]) => Promise<void>) {
  const { SEED = 1, STORIES = count } = process.env;
  for (let told = 0; told < Number(STORIES); told++) {
    const seed = Number(SEED) + told;
    const log: string[] = [];
    startChance(seed);
    try {
      await tell(log);
    } catch (error) {
      throw new Error(`SEED=${seed}\n${log.join("\n")}\n${error}`);
    }
  }
}
