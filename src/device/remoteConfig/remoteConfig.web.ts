import type { RemoteConfig, RemoteValues } from "./types";

/** How old values may be when the caller doesn't say; the same as on phones. */
const ownMaxAgeSeconds = 12 * 60 * 60;
const timeLimitMs = 15_000;

/** Leaves out what isn't text. Fails where there are no values at all, as in null. */
const readValues = (answer: object): RemoteValues =>
  Object.fromEntries(Object.entries(answer).filter(([, value]) => typeof value === "string"));

let inForce: RemoteValues = {};
let fetched: { values: RemoteValues; at: number } | undefined;

export const remoteConfig: RemoteConfig = {
  async fetch(address, maxAgeSeconds = ownMaxAgeSeconds) {
    if (fetched && Date.now() - fetched.at < maxAgeSeconds * 1000) return;
    const response = await fetch(address, { cache: "no-store", signal: AbortSignal.timeout(timeLimitMs) });
    if (!response.ok) throw new Error(`Remote configuration answered ${response.status}`);
    fetched = { values: readValues(await response.json()), at: Date.now() };
  },
  async activate() {
    if (!fetched || fetched.values === inForce) return false;
    inForce = fetched.values;
    return true;
  },
  getValues: () => inForce,
};
