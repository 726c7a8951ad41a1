import { seedRandom } from "./random";
import { waitForRequests } from "./unreliableNetwork";

// For random tests of an app that may crash at any moment.

/**
 * The methods of the device's storage, which outlives every run of the app. Each stored value is a property of `localStorage`, so
 * tests can list and copy them.
 */
const device = {
  getItem: (key: string) => (Object.hasOwn(localStorage, key) ? localStorage[key] : null),
  setItem: (key: string, value: string) => Object.assign(localStorage, { [key]: value }),
  removeItem: (key: string) => delete localStorage[key],
};
Object.assign(globalThis, { localStorage: Object.create(device) });

export function clearDevice() {
  for (const key of Object.keys(localStorage)) delete localStorage[key];
}

/** Crashes the app: what it stores or deletes from now on has no effect. `cancelWork` must make it drop its running work. */
export async function crash({ cancelWork }: { cancelWork: () => void }) {
  const stored = { ...localStorage };
  cancelWork();
  await waitForRequests();
  clearDevice();
  Object.assign(localStorage, stored);
}

/**
 * Repeats a random test with different seeds. `SEED=17 npx jest …` starts with the seed of a failed run, and
 * `RUNS=5000 npx jest --testTimeout=9999999 …` runs more of them.
 */
export async function repeatWithSeeds(count: number, runTest: (log: string[]) => Promise<void>) {
  const { SEED = 1, RUNS = count } = process.env;
  for (let run = 0; run < Number(RUNS); run++) {
    const seed = Number(SEED) + run;
    const log: string[] = [];
    seedRandom(seed);
    try {
      await runTest(log);
    } catch (error) {
      throw new Error(`SEED=${seed}\n${log.join("\n")}\n${error}`);
    }
  }
}
