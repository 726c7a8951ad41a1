import { useSyncExternalStore } from "react";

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

/** Redraws the caller when what it picked has changed. `pick` gives a plain value or a part of the state as it stands. */
export const useSource = <State, Picked>(source: Source<State>, pick: (state: State) => Picked): Picked =>
  useSyncExternalStore(source.subscribe, () => pick(source.getState()));
