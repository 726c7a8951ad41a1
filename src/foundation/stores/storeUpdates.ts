import { replaceEqualDeep } from "@tanstack/react-query";
import isEqual from "fast-deep-equal";
import { useRef, useState } from "react";

/**
 * Marks store changes that belong together and must be rendered together. React renders only once for all changes that a synchronous
 * function makes, so this only has to call it.
 */
export const runStoreUpdate = (work: () => void) => work();

/** Compares by value, so a selector that builds a new object doesn't cause a render. */
export const defaultStoreCompareFunction = (one: unknown, other: unknown) => isEqual(one, other);

/**
 * Wraps a selector that builds its result. Returns the previous result while the data are equal, and reuses its equal parts when
 * only some have changed:
 *
 *     const scores = useStore(useStableSelector((state) => state.games.map(({ score }) => score)));
 */
export function useStableSelector<State, Selected>(select: (state: State) => Selected): (state: State) => Selected {
  const last = useRef<Selected>(undefined);
  return (state) => {
    const selected = replaceEqualDeep(last.current, select(state));
    last.current = selected;
    return selected;
  };
}

/** Returns the previous data while new data are equal, and reuses their equal parts when only some have changed. */
export function useStableData<Data>(data: Data): Data {
  const [last, setLast] = useState({ data, shared: data });
  if (last.data === data) return last.shared;
  const next = { data, shared: replaceEqualDeep(last.shared, data) };
  setLast(next);
  return next.shared;
}
