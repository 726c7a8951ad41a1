import { createStore } from "zustand/vanilla";

/** The number of payments that this run has started. Screens that show outcomes look for new ones after each change. */
export const startedPayments = createStore(() => 0);

/** The number of payments whose outcome is still pending, whether or not their screens are still open. */
export const pendingPayments = createStore(() => 0);

export async function whilePending<Outcome>(pay: () => Promise<Outcome>) {
  pendingPayments.setState((count) => count + 1);
  try {
    return await pay();
  } finally {
    pendingPayments.setState((count) => count - 1);
  }
}

/** In ms. After this time the user has read the outcome, or has left its screen. */
const READING_TIME = 60_000;

let count = 0;
let lastEnd = Number.NEGATIVE_INFINITY;

/** Returns whether a payment is running, or its outcome may still be unread. The page must not reload then. */
export const isMoneyMoving = () => count > 0 || performance.now() - lastEnd < READING_TIME;

export async function whileMoneyMoves<Result>(move: () => Promise<Result>) {
  count += 1;
  try {
    return await move();
  } finally {
    count -= 1;
    lastEnd = performance.now();
  }
}

/** A payment that took effect more than once, because the network has repeated its request. */
type Repetition = { kind: string; times: number };

const listeners = new Set<(repetition: Repetition) => void>();

export const repetitions = {
  tell(repetition: Repetition) {
    for (const listener of listeners) listener(repetition);
  },
  /** Returns an unsubscribe function. */
  listen(listener: (repetition: Repetition) => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
