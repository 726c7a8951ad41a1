/** An async iterator over everything that `follow` reports from now on, in order. It ends when the consumer leaves. */
export function listen<Value>(follow: (tell: (value: Value) => void) => () => void): AsyncIterableIterator<Value> {
  const told: Value[] = [];
  const waiting: ((result: IteratorResult<Value>) => void)[] = [];
  const end = { value: undefined, done: true } as const;
  let hasLeft = false;
  const stop = follow((value) => {
    const next = waiting.shift();
    if (next) next({ value, done: false });
    else told.push(value);
  });
  return {
    [Symbol.asyncIterator]() {
      return this;
    },
    async next() {
      if (hasLeft) return end;
      if (told.length) return { value: told.shift() as Value, done: false };
      return new Promise((resolve) => waiting.push(resolve));
    },
    async return() {
      stop();
      hasLeft = true;
      for (const next of waiting.splice(0)) next(end);
      return end;
    },
  };
}
