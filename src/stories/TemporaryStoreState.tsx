import { type PropsWithChildren, useLayoutEffect, useState } from "react";
import type { StoreApi } from "zustand";
import type { createPersistedStore } from "../foundation/stores/persistedStore";

type Persisted<State extends object> = ReturnType<typeof createPersistedStore<State>>;

type Props<State extends object> = PropsWithChildren<{
  store: Pick<StoreApi<State>, "getState" | "setState"> & Partial<Pick<Persisted<State>, "persist">>;
  /** Sets the state that the story needs. */
  setUp: () => void;
}>;

/** Ignores everything that is written to it. */
const noStorage = { getItem: () => null, setItem() {}, removeItem() {} };

/**
 * Sets a store's state while a story is open, and restores the previous one afterwards. The store isn't saved in the meantime, so
 * closing the page loses nothing.
 */
export function TemporaryStoreState<State extends object>({ store, setUp, children }: Props<State>) {
  const [isSetUp, setIsSetUp] = useState(false);
  useLayoutEffect(() => {
    const previousState = store.getState();
    const storage = store.persist?.getOptions().storage;
    store.persist?.setOptions({ storage: noStorage });
    setUp();
    setIsSetUp(true);
    return () => {
      store.setState(previousState, /* replace */ true);
      store.persist?.setOptions({ storage });
    };
  }, [store, setUp]);
  return isSetUp ? children : null;
}
