import { useEffect, useSyncExternalStore } from "react";

/** A store as lower folders see it: what it holds now, and a way to hear of changes. */
export type Source<State> = {
  getState: () => State;
  subscribe: (listener: () => void) => () => void;
};

/** What stands in for a store until its folder registers one. */
export const fixedSource = <State>(state: State): Source<State> => ({
  getState: () => state,
  subscribe: () => () => {},
});

/** Keeps up to date, without redrawing the caller, what operations will ask for. */
export const useFollowed = (source: Source<unknown>) => useEffect(() => source.subscribe(() => {}), [source]);

/** Redraws the caller when what it picked has changed. `pick` gives a plain value or a part of the state as it stands. */
export const useSource = <State, Picked>(source: Source<State>, pick: (state: State) => Picked): Picked =>
  useSyncExternalStore(source.subscribe, () => pick(source.getState()));
