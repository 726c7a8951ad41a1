import { createStore } from "zustand/vanilla";

/** How many payments this run has begun. Where outcomes are told, each change is a reason to look. */
export const begunPayments = createStore(() => 0);

/** How many payments wait for their outcome, whatever has become of their screens. */
export const awaitedPayments = createStore(() => 0);

export async function whileAwaited<Outcome>(pay: () => Promise<Outcome>) {
  awaitedPayments.setState((count) => count + 1);
  try {
    return await pay();
  } finally {
    awaitedPayments.setState((count) => count - 1);
  }
}

/** In milliseconds. So long after its end, the screen that tells of it has been read or is gone. */
const TELLING = 60_000;

let count = 0;
let lastEnd = Number.NEGATIVE_INFINITY;

/** Whether something that moves money waits for its end, or the user still has to hear of it: nothing may close the page. */
export const isMoneyMoving = () => count > 0 || performance.now() - lastEnd < TELLING;

export async function whileMoneyMoves<End>(move: () => Promise<End>) {
  count += 1;
  try {
    return await move();
  } finally {
    count -= 1;
    lastEnd = performance.now();
  }
}
