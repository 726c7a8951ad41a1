import { type PropsWithChildren, useLayoutEffect, useState } from "react";
import type { StoreApi } from "zustand";
import type { createPersistedStore } from "../foundation/stores/persistedStore";

type Persisted<State extends object> = ReturnType<typeof createPersistedStore<State>>;

type Props<State extends object> = PropsWithChildren<{
  store: Pick<StoreApi<State>, "getState" | "setState"> & Partial<Pick<Persisted<State>, "persist">>;
  /** Writes what the story needs. */
  fill: () => void;
}>;

const nowhere = { getItem: () => null, setItem() {}, removeItem() {} };

/**
 * Lends a store to a story, which is drawn once the store is filled. What was there returns when the story is left, and
 * the device keeps it all the while: a page that is closed in the middle loses nothing.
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
