import { type Lock, LockTimeoutError } from "../types";

/** Runs the work as soon as it holds the lock `name`, and releases the lock when the work has ended. The work never fails. */
export type RunWithLock = (name: string, work: () => Promise<void>) => Promise<unknown>;

export const createLock =
  (hold: RunWithLock): Lock =>
  (name, work, { lockTimeout } = {}) =>
    new Promise((resolve, reject) => {
      let hasTimedOut = false;
      const onTimeout = () => {
        hasTimedOut = true;
        reject(new LockTimeoutError(`No lock "${name}" within ${lockTimeout} ms`));
      };
      const timer = lockTimeout === undefined ? undefined : setTimeout(onTimeout, lockTimeout);

      hold(name, async () => {
        if (hasTimedOut) return;
        clearTimeout(timer);
        try {
          resolve(await work());
        } catch (error) {
          reject(error);
        }
      }).catch(reject);
    });

const lastInLine = new Map<string, Promise<void>>();

/** A lock that only this page knows. */
export function lockInPage(name: string, work: () => Promise<void>) {
  const turn = (lastInLine.get(name) ?? Promise.resolve()).then(work);
  lastInLine.set(name, turn);
  return turn;
}
