let state = 1;

/** Seeds the random numbers, so that a run can be repeated. */
export const seedRandom = (seed: number) => {
  state = (seed * 69_621) % 2_147_483_647;
};

export function random() {
  state = (state * 48_271) % 2_147_483_647;
  return state / 2_147_483_647;
}

export const happens = (probability: number) => random() < probability;
export const oneOf = <Value>(values: readonly Value[]) => values[Math.floor(random() * values.length)];
