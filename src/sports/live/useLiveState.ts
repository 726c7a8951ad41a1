import { startTransition, useEffect, useEffectEvent, useRef, useState } from "react";
import type { EventDetails } from "./eventDetails";
import { useEventDetailsCache } from "./useEventDetailsCache";

export type LiveState = { eventDetails: Record<string, EventDetails> };

/**
 * What a selector finds in the live store. One update may change fifty cards. The store's own hook would redraw them all
 * in one go and hold up whoever is scrolling; here scrolling goes first, but only until the next update.
 */
export function useLiveState<Picked>(select: (state: LiveState) => Picked): Picked {
  const [state, setState] = useState<LiveState>(useEventDetailsCache.getState);
  const shown = select(state);
  const isBehind = useRef(false);

  const catchUp = useEffectEvent((isUpdate: boolean) => {
    const newest = useEventDetailsCache.getState();
    const isCurrent = newest === state || Object.is(select(newest), shown);
    const redraw = () => setState(newest);
    if (!isCurrent && isUpdate && isBehind.current) redraw();
    else if (!isCurrent) startTransition(redraw);
    isBehind.current = !isCurrent;
  });
  useEffect(() => useEventDetailsCache.subscribe(() => catchUp(true)), []);
  // The selector may be another one now, or the store have moved on while this was being drawn.
  useEffect(() => catchUp(false));

  return shown;
}
