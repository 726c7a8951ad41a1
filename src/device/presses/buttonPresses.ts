type Listener = (screen: string | undefined) => void;

const listeners = new Set<Listener>();

/** `screen` is the key of the button's route. Stray taps don't reach the buttons, so they aren't reported. */
export function notifyButtonPressListeners(screen?: string) {
  for (const listener of listeners) listener(screen);
}

/** Calls the listener before the handler of a pressed button runs. Returns an unsubscribe function. */
export function onButtonPress(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
