import { sleep } from "./scheduling";

/** In ms, together ten seconds: the longest time until a service's responses contain a change. */
const PAUSES = [1000, 2000, 3000, 4000];

/** Repeats a read until its result is final, or for ten seconds. Returns the last result. */
export async function readUntil<Result>(isFinal: (result: Result) => boolean, read: () => Promise<Result>) {
  for (const pause of PAUSES) {
    const result = await read();
    if (isFinal(result)) return result;
    await sleep(pause);
  }
  return read();
}
