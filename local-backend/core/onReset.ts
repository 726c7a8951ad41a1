const seeds = new Set<() => void>();

/** Runs a function that creates a part of the back end's data, now and on every reset, in the order of the imports. */
export function onReset(seed: () => void) {
  seeds.add(seed);
  seed();
}

export const resetWorld = () => {
  for (const seed of seeds) seed();
};
