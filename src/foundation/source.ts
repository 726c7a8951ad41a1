import { useEffect, useSyncExternalStore } from "react";

/** The readable side of a store. */
export type Source<State> = {
  getState: () => State;
  subscribe: (listener: () => void) => () => void;
};

/** A store that never changes: the default until a later folder provides one. */
export const fixedSource = <State>(state: State): Source<State> => ({
  getState: () => state,
  subscribe: () => () => {},
});

/** Subscribes without rendering, because some sources load and refresh their data only while they have a subscriber. */
export const useFollowed = (source: Source<unknown>) => useEffect(() => source.subscribe(() => {}), [source]);

/** Selects from a source. `pick` must return a primitive or an existing part of the state, never a new object. */
export const useSource = <State, Picked>(source: Source<State>, pick: (state: State) => Picked): Picked =>
  useSyncExternalStore(source.subscribe, () => pick(source.getState()));
