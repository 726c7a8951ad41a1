/**
 * Returns an async iterator over all values that are reported after subscribing, in order. It unsubscribes when the
 * consumer stops.
 */
export function toAsyncIterator<Value>(
  subscribe: (report: (value: Value) => void) => () => void,
): AsyncIterableIterator<Value> {
  const queue: Value[] = [];
  const pendingReads: ((result: IteratorResult<Value>) => void)[] = [];
  const end = { value: undefined, done: true } as const;
  let hasEnded = false;
  const stop = subscribe((value) => {
    const next = pendingReads.shift();
    if (next) next({ value, done: false });
    else queue.push(value);
  });
  return {
    [Symbol.asyncIterator]() {
      return this;
    },
    async next() {
      if (hasEnded) return end;
      if (queue.length) return { value: queue.shift() as Value, done: false };
      return new Promise((resolve) => pendingReads.push(resolve));
    },
    async return() {
      stop();
      hasEnded = true;
      for (const next of pendingReads.splice(0)) next(end);
      return end;
    },
  };
}
