import { isWeb } from "../../device/platform/platform";

export const sleep = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** An idle moment may not come while something animates for ever. */
const LONGEST_WAIT = 1000;

/** Runs work that nobody waits for, once there is nothing else to do. */
export function whenIdle(work: () => void, longestWait: number) {
  if ("requestIdleCallback" in globalThis) requestIdleCallback(() => work(), { timeout: longestWait });
  else setTimeout(work, longestWait);
}

function afterFrames(count: number, work: () => void) {
  if (count === 0) work();
  else requestAnimationFrame(() => afterFrames(count - 1, work));
}

/** Runs the work once animations and touches leave time for it. */
export function runAfterInteractions(work: () => void) {
  if (!isWeb && "requestIdleCallback" in globalThis) whenIdle(work, LONGEST_WAIT);
  else if ("requestAnimationFrame" in globalThis) afterFrames(3, work);
  else setTimeout(work, 0);
}
