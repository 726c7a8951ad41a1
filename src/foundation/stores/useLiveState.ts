import { startTransition, useEffect, useEffectEvent, useState } from "react";
import type { StoreApi } from "zustand";
import { runStoreUpdate } from "../effects/storeUpdates";

/** So many milliseconds an update may wait for whoever is scrolling. */
const PATIENCE = 150;

/**
 * What a selector finds in a store of live data. One update may change fifty cards. The store's own hook would redraw them
 * all in one go and hold up the scrolling list; here scrolling goes first, for a moment.
 */
export function useLiveState<State, Picked>(
  store: Pick<StoreApi<State>, "getState" | "subscribe">,
  select: (state: State) => Picked,
): Picked {
  const [, redraw] = useState({});
  // The newest, also of an item that a list's row has only now been given: a row drawn empty would be measured so.
  const shown = select(store.getState());

  /** Tells whether there was something to redraw. */
  const catchUp = useEffectEvent((how: (work: () => void) => void) => {
    const isBehind = !Object.is(select(store.getState()), shown);
    if (isBehind) how(() => redraw({}));
    return isBehind;
  });
  useEffect(() => {
    let patience: ReturnType<typeof setTimeout> | undefined;
    const stop = store.subscribe(() => {
      if (!catchUp(startTransition)) return;
      patience ??= setTimeout(() => {
        patience = undefined;
        catchUp(runStoreUpdate);
      }, PATIENCE);
    });
    return () => {
      stop();
      clearTimeout(patience);
    };
  }, [store]);
  // The store may have moved on while this was being drawn.
  useEffect(() => {
    catchUp(startTransition);
  });

  return shown;
}
