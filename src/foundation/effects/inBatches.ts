/**
 * Gathers items and hands them on together: the first at once, those that follow at most every so many milliseconds.
 * `takeOut` gives what still waits to somebody who needs it sooner.
 */
export function inBatches<Item>(apart: number, handOn: (items: Item[]) => void) {
  let waiting: Item[] = [];
  let isResting = false;

  function takeOut() {
    const items = waiting;
    waiting = [];
    return items;
  }

  function flush() {
    if (isResting || !waiting.length) return;
    isResting = true;
    setTimeout(() => {
      isResting = false;
      flush();
    }, apart);
    handOn(takeOut());
  }

  function add(items: Item[]) {
    for (const item of items) waiting.push(item);
    flush();
  }

  return { add, takeOut };
}
