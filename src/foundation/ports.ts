import { useEffect, useSyncExternalStore } from "react";

/** The readable side of a store. */
export type Source<State> = {
  getState: () => State;
  subscribe: (listener: () => void) => () => void;
};

/** A store that never changes: the default until another folder provides the real one. */
export const fixedSource = <State>(state: State): Source<State> => ({
  getState: () => state,
  subscribe: () => () => {},
});

/** Subscribes without rendering, because some sources load and refresh their data only while they have a subscriber. */
export const useKeepSubscribed = (source: Source<unknown>) => useEffect(() => source.subscribe(() => {}), [source]);

/** Selects from a source. `select` must return a primitive or an existing part of the state, never a new object. */
export const useSource = <State, Selected>(source: Source<State>, select: (state: State) => Selected): Selected =>
  useSyncExternalStore(source.subscribe, () => select(source.getState()));

/**
 * Implements a port. Imports between folders go in one direction only. A folder that needs something from one that it can't import
 * declares it as a port, with defaults, and the other folder provides it:
 * `providePort(currentUser, { getSession })`. Most folders do so in their `register.ts`, which runs before the first render. So read a
 * port where you use it, never while a module loads.
 */
export function providePort<Port extends object>(port: Port, implementation: Partial<NoInfer<Port>>) {
  Object.assign(port, implementation);
}
