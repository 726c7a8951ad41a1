import { createRandom } from "../../local-backend/world/random.ts";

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
