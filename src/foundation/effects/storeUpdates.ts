import isEqual from "fast-deep-equal";

/** Makes several store changes in one go: React draws once for all that changes before the work returns. */
export const runStoreUpdate = (work: () => void) => work();

/** By it a selector's component is redrawn only when the selected data differ, not when they were only built anew. */
export const defaultStoreCompareFunction = (one: unknown, other: unknown) => isEqual(one, other);
