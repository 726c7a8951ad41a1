import { afterOthers } from "./afterOthers";
import { answerOf, withStore } from "./database";
import { type Hold, holdHere } from "./turns";

const holdLock: Hold = async (name, work) => navigator.locks.request(name, work);

/**
 * For browsers without locks and pages without https, which have none either. One page at a time may write into a
 * database's store, and the browser ends that when the page closes. It also ends when no question is left open, so each
 * answer asks the next one: half a processor is busy meanwhile.
 */
const holdStore: Hold = (name, work) =>
  withStore(`turn: ${name}`, "readwrite", async (store) => {
    await answerOf(store.get(0));
    let isAtWork = true;
    const working = work().finally(() => {
      isAtWork = false;
    });
    while (isAtWork) await answerOf(store.get(0));
    return working;
  });

/** A browser that keeps no data for the page refuses the first two. Its pages then share nothing to fight over. */
const ways = [holdLock, holdStore, holdHere];

export async function holdInBrowser(name: string, work: () => Promise<void>) {
  let hasBegun = false;
  const begin = () => {
    hasBegun = true;
    return afterOthers(name, work);
  };
  for (const hold of ways) {
    try {
      return await hold(name, begin);
    } catch {
      if (hasBegun) return;
    }
  }
}
