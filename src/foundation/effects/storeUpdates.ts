import { replaceEqualDeep } from "@tanstack/react-query";
import isEqual from "fast-deep-equal";
import { useRef } from "react";

/** Makes several store changes in one go: React draws once for all that changes before the work returns. */
export const runStoreUpdate = (work: () => void) => work();

/** By it a selector's component is redrawn only when the selected data differ, not when they were only built anew. */
export const defaultStoreCompareFunction = (one: unknown, other: unknown) => isEqual(one, other);

/**
 * For selectors that build their answer: gives the former one again while the data are the same, and the same parts of it
 * when only some have changed.
 *
 *     const scores = useStore(useEqual((state) => state.games.map(({ score }) => score)));
 */
export function useEqual<State, Picked>(select: (state: State) => Picked): (state: State) => Picked {
  const held = useRef<Picked>(undefined);
  return (state) => {
    const picked = replaceEqualDeep(held.current, select(state));
    held.current = picked;
    return picked;
  };
}
