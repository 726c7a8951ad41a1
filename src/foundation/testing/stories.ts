import { settle } from "./badNetwork";
import { startChance } from "./chance";

// Stories about an app that may end at any moment, told by chance.

const { performance: realTime } = jest.requireActual("node:perf_hooks");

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

/**
 * Tells one story after the other for some seconds, each by a seed of its own. `SEED=17 npx jest …` begins with the one that
 * failed as 17, and `SECONDS=300 npx jest --testTimeout=999999 …` goes on for longer.
 */
export async function tellStories(tell: (log: string[]) => Promise<void>, usualSeconds = 4) {
  const { SEED = 1, SECONDS = usualSeconds } = process.env;
  const end = realTime.now() + Number(SECONDS) * 1000;
  for (let seed = Number(SEED); seed === Number(SEED) || realTime.now() < end; seed++) {
    const log: string[] = [];
    startChance(seed);
    try {
      await tell(log);
    } catch (error) {
      throw new Error(`SEED=${seed}\n${log.join("\n")}\n${error}`);
    }
  }
}
