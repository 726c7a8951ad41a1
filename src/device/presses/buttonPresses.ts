type Listener = (screen: string | undefined) => void;

const listeners = new Set<Listener>();

/** To be called by what leads on when it is pressed, with the key of the route that it stands in. */
export function noteButtonPress(screen?: string) {
  for (const listener of listeners) listener(screen);
}

/**
 * Hears of every button before it does its work. A tap beside all buttons and a stray second tap don't count. Returns an
 * unsubscribe function.
 */
export function onButtonPress(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
