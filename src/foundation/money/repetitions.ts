/** What took effect more than once, because the network has repeated the request. */
export type Repetition = { kind: string; times: number };

const listeners = new Set<(repetition: Repetition) => void>();

export const repetitions = {
  tell(repetition: Repetition) {
    for (const listener of listeners) listener(repetition);
  },
  /** Gives the way to stop. */
  listen(listener: (repetition: Repetition) => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
