const seeds = new Set<() => void>();

/** Seeds a part of the world now and on every reset, in the order of the imports. */
export function onReset(seed: () => void) {
  seeds.add(seed);
  seed();
}

export const resetWorld = () => {
  for (const seed of seeds) seed();
};
