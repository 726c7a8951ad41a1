import { type PropsWithChildren, useLayoutEffect, useState } from "react";
import type { StoreApi } from "zustand";
import type { createPersistedStore } from "../foundation/stores/persistedStore";

type Persisted<State extends object> = ReturnType<typeof createPersistedStore<State>>;

type Props<State extends object> = PropsWithChildren<{
  store: Pick<StoreApi<State>, "getState" | "setState"> & Partial<Pick<Persisted<State>, "persist">>;
  /** Sets the state that the story needs. */
  fill: () => void;
}>;

const nowhere = { getItem: () => null, setItem() {}, removeItem() {} };

/**
 * Sets a temporary state in a store while a story is open, and restores the previous one afterwards. Nothing is written to the
 * device's storage in the meantime, so closing the page loses nothing.
 */
export function BorrowedStore<State extends object>({ store, fill, children }: Props<State>) {
  const [isFilled, setIsFilled] = useState(false);
  useLayoutEffect(() => {
    const own = store.getState();
    const storage = store.persist?.getOptions().storage;
    store.persist?.setOptions({ storage: nowhere });
    fill();
    setIsFilled(true);
    return () => {
      store.setState(own, true);
      store.persist?.setOptions({ storage });
    };
  }, [store, fill]);
  return isFilled ? children : null;
}
