import { startTransition, useEffect, useEffectEvent, useState } from "react";
import { runStoreUpdate } from "../../foundation/effects/storeUpdates";
import type { EventDetails } from "./eventDetails";
import { useEventDetailsCache } from "./useEventDetailsCache";

export type LiveState = { eventDetails: Record<string, EventDetails> };

/** So many milliseconds an update may wait for whoever is scrolling. */
const PATIENCE = 150;

/**
 * What a selector finds in the live store. One update may change fifty cards. The store's own hook would redraw them all
 * in one go and hold up the scrolling list; here scrolling goes first, for a moment.
 */
export function useLiveState<Picked>(select: (state: LiveState) => Picked): Picked {
  const [state, setState] = useState<LiveState>(useEventDetailsCache.getState);
  const shown = select(state);

  const catchUp = useEffectEvent((how: (redraw: () => void) => void) => {
    const newest = useEventDetailsCache.getState();
    if (newest !== state && !Object.is(select(newest), shown)) how(() => setState(newest));
  });
  useEffect(() => {
    let patience: ReturnType<typeof setTimeout> | undefined;
    const stop = useEventDetailsCache.subscribe(() => {
      catchUp(startTransition);
      clearTimeout(patience);
      patience = setTimeout(() => catchUp(runStoreUpdate), PATIENCE);
    });
    return () => {
      stop();
      clearTimeout(patience);
    };
  }, []);
  // The selector may be another one now, or the store have moved on while this was being drawn.
  useEffect(() => catchUp(startTransition));

  return shown;
}
