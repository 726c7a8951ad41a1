import { useEffect, useState } from "react";

/**
 * Collects items and passes them on in batches: the first item at once, later ones at most every `interval` milliseconds.
 * `takeOut` returns the waiting items to a caller that needs them sooner.
 */
export function createBatcher<Item>(interval: number, flush: (items: Item[]) => void) {
  let waiting: Item[] = [];
  let isPaused = false;

  function takeOut() {
    const items = waiting;
    waiting = [];
    return items;
  }

  function flushWaiting() {
    if (isPaused || !waiting.length) return;
    isPaused = true;
    setTimeout(() => {
      isPaused = false;
      flushWaiting();
    }, interval);
    flush(takeOut());
  }

  function add(items: Item[]) {
    for (const item of items) waiting.push(item);
    flushWaiting();
  }

  return { add, takeOut };
}

/** Returns the text as it was when the user last paused typing for `delay` milliseconds. */
export function useDebouncedValue(text: string, delay: number) {
  const [debounced, setDebounced] = useState(text);
  useEffect(() => {
    const timer = setTimeout(setDebounced, delay, text);
    return () => clearTimeout(timer);
  }, [text, delay]);
  return debounced;
}
