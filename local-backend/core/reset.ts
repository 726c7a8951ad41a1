const resetSteps = new Set<() => void>();

/** Runs a function now and on every reset, in the order of the imports. It creates or clears a part of the back end's data. */
export function runNowAndOnReset(step: () => void) {
  resetSteps.add(step);
  step();
}

export const resetWorld = () => {
  for (const step of resetSteps) step();
};
