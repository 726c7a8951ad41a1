/** Returns the next pseudo-random number, from 0 to 1. */
export type Random = () => number;

/** The algorithm "mulberry32". */
export function createRandom(seed: number): Random {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
}

/** Seeds a generator with the FNV-1a hash of a text. */
export function seededRandom(seed: string) {
  let hash = 2_166_136_261;
  for (const character of seed) hash = Math.imul(hash ^ character.charCodeAt(0), 16_777_619);
  return createRandom(hash);
}

/** Returns a whole number from `least` to `most`, both included. */
export const between = (random: Random, least: number, most: number) =>
  least + Math.floor(random() * (most - least + 1));

/** Returns one of the values, chosen by weight. */
export function weighted<Value>(random: Random, choices: readonly (readonly [value: Value, weight: number])[]): Value {
  let left = random() * choices.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [value, weight] of choices) {
    left -= weight;
    if (left < 0) return value;
  }
  return choices[0]?.[0] as Value;
}

/** Returns an index, chosen by weight. */
export function weightedIndex(random: Random, weights: readonly number[]) {
  let left = random() * weights.reduce((sum, weight) => sum + weight, 0);
  return weights.findIndex((weight) => {
    left -= weight;
    return left < 0;
  });
}
