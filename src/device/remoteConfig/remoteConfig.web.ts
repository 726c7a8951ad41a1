import { isRecent } from "../clock/isRecent";
import type { RemoteConfig, RemoteValues } from "./types";

/** The same default as on phones. */
const DEFAULT_MAX_AGE_SECONDS = 12 * 60 * 60;
const TIMEOUT = 15_000;

/** Leaves out values that aren't strings. Throws when the response is null. */
const readValues = (response: object): RemoteValues =>
  Object.fromEntries(Object.entries(response).filter(([, value]) => typeof value === "string"));

let active: RemoteValues = {};
let fetched: { values: RemoteValues; at: number } | undefined;

export const remoteConfig: RemoteConfig = {
  async fetch(address, maxAgeSeconds = DEFAULT_MAX_AGE_SECONDS) {
    if (fetched && isRecent(fetched.at, maxAgeSeconds * 1000)) return;
    const response = await fetch(address, { cache: "no-store", signal: AbortSignal.timeout(TIMEOUT) });
    if (!response.ok) throw new Error(`The remote configuration service responded with ${response.status}`);
    fetched = { values: readValues(await response.json()), at: Date.now() };
  },
  async activate() {
    if (!fetched || fetched.values === active) return false;
    active = fetched.values;
    return true;
  },
  getValues: () => active,
};
