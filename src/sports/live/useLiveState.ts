import { useEffect, useEffectEvent, useState } from "react";
import type { EventDetails } from "./eventDetails";
import { useEventDetailsCache } from "./useEventDetailsCache";

export type LiveState = { eventDetails: Record<string, EventDetails> };

/** So many redraws fit into a frame beside all else. */
const AT_ONCE = 8;

const redraws = new Set<() => void>();

function redrawSome() {
  try {
    for (const redraw of [...redraws].slice(0, AT_ONCE)) {
      redraws.delete(redraw);
      redraw();
    }
  } finally {
    if (redraws.size) setTimeout(redrawSome);
  }
}

function redrawSoon(redraw: () => void) {
  if (!redraws.size) queueMicrotask(redrawSome);
  redraws.add(redraw);
}

/**
 * What a selector finds in the live store. One update may change fifty cards. The store's own hook would redraw them all
 * at once and hold up whoever is scrolling; this one redraws a few at a time.
 */
export function useLiveState<Picked>(select: (state: LiveState) => Picked): Picked {
  const [state, setState] = useState<LiveState>(useEventDetailsCache.getState);
  const shown = select(state);

  const catchUp = useEffectEvent(() => {
    const newest = useEventDetailsCache.getState();
    if (newest !== state && !Object.is(select(newest), shown)) setState(newest);
  });
  useEffect(() => {
    const redraw = () => catchUp();
    const stop = useEventDetailsCache.subscribe(() => redrawSoon(redraw));
    return () => {
      stop();
      redraws.delete(redraw);
    };
  }, []);
  // The selector may be another one now, or the store have moved on while this was being drawn.
  useEffect(() => catchUp());

  return shown;
}
