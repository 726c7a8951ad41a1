// A Lehmer generator: simple random numbers that are the same for the same seed.

const MODULUS = 2_147_483_647;

let state = 1;

/** Seeds the random numbers, so that a run can be repeated. */
export const seedRandom = (seed: number) => {
  state = (seed * 69_621) % MODULUS;
};

export function random() {
  state = (state * 48_271) % MODULUS;
  return state / MODULUS;
}

/** Returns true with this probability, from 0 to 1. */
export const happens = (probability: number) => random() < probability;
export const oneOf = <Value>(values: readonly Value[]) => values[Math.floor(random() * values.length)];
