import { startTransition, useEffect, useEffectEvent, useState } from "react";
import type { StoreApi } from "zustand";

/** The longest time in ms that a render is put off. */
const MAX_DELAY = 150;

const renderNow = (render: () => void) => render();

/**
 * Selects from a store of live data. One update may change fifty cards, and the store's own hook would render them all at once
 * and make a scrolling list stutter. This hook renders in a transition, so scrolling goes first for a moment.
 */
export function useLiveState<State, Selected>(
  store: Pick<StoreApi<State>, "getState" | "subscribe">,
  select: (state: State) => Selected,
): Selected {
  const [, render] = useState({});
  // Selected during the render, because an effect would be too late: a list reuses a row for another item, and measures the row right
  // after its render.
  const selected = select(store.getState());

  /** Returns whether a new render was needed. */
  const update = useEffectEvent((schedule: (work: () => void) => void) => {
    const isStale = !Object.is(select(store.getState()), selected);
    if (isStale) schedule(() => render({}));
    return isStale;
  });
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const unsubscribe = store.subscribe(() => {
      if (!update(startTransition)) return;
      timer ??= setTimeout(() => {
        timer = undefined;
        // If the transition is still waiting, render without it.
        update(renderNow);
      }, MAX_DELAY);
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [store]);
  // The store may have changed during the render.
  useEffect(() => {
    update(startTransition);
  });

  return selected;
}
