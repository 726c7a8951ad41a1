import { NoTurnError } from "../NoTurnError";
import type { OtherPages } from "../types";

/** Does the work once the name is free, and keeps the name until the work has ended. The work never fails. */
export type Hold = (name: string, work: () => Promise<void>) => Promise<unknown>;

export const turnsBy =
  (hold: Hold): OtherPages["takeTurn"] =>
  (name, work, { waitsAtMost } = {}) =>
    new Promise((resolve, reject) => {
      let hasGivenUp = false;
      const giveUp = () => {
        hasGivenUp = true;
        reject(new NoTurnError(`No turn for "${name}" within ${waitsAtMost} ms`));
      };
      const timer = waitsAtMost === undefined ? undefined : setTimeout(giveUp, waitsAtMost);

      hold(name, async () => {
        if (hasGivenUp) return;
        clearTimeout(timer);
        try {
          resolve(await work());
        } catch (error) {
          reject(error);
        }
      }).catch(reject);
    });

const lastInLine = new Map<string, Promise<void>>();

/** A line within this page. */
export function holdHere(name: string, work: () => Promise<void>) {
  const turn = (lastInLine.get(name) ?? Promise.resolve()).then(work);
  lastInLine.set(name, turn);
  return turn;
}
