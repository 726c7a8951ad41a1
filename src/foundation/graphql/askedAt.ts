const times = new WeakMap<object, number>();

/** Remembers when an answer was asked for. */
export function holdAskedAt(data: unknown, time: number) {
  if (typeof data !== "object" || data === null) return;
  for (const part of Object.values(data)) if (typeof part === "object" && part !== null) times.set(part, time);
}

/**
 * When this part of an answer was asked for, by `performance.now()`: what has been pushed since then is newer. It takes
 * what stands directly in the `data` of a result.
 */
export const askedAt = (part: object) => times.get(part);
