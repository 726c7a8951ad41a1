/** Returns a random number generator that repeats its numbers for the same seed. */
export function createRandom(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Makes random choices that are the same for the same seed. */
export function createChance(seed: number) {
  const random = createRandom(seed);
  return {
    random,
    happens: (probability: number) => random() < probability,
    oneOf: <Value>(values: readonly Value[]) => values[Math.floor(random() * values.length)] as Value,
  };
}
export type Chance = ReturnType<typeof createChance>;
