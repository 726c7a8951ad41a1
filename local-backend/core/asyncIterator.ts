/** Subscribes at once, and returns an async iterator over the reported values. It unsubscribes when the consumer stops. */
export function toAsyncIterator<Value>(
  subscribe: (report: (value: Value) => void) => () => void,
): AsyncIterableIterator<Value> {
  /** Values that nobody has read yet. */
  const queue: Value[] = [];
  /** Reads that wait for a value. */
  const pendingReads: ((result: IteratorResult<Value>) => void)[] = [];
  const end = { value: undefined, done: true } as const;
  let hasEnded = false;
  const unsubscribe = subscribe((value) => {
    const resolveRead = pendingReads.shift();
    if (resolveRead) resolveRead({ value, done: false });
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
      unsubscribe();
      hasEnded = true;
      for (const resolveRead of pendingReads.splice(0)) resolveRead(end);
      return end;
    },
  };
}
