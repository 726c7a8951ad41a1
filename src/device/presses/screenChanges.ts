const listeners = new Set<() => void>();

/** Calls the listener after each screen change. */
export const onScreenChange = (listener: () => void) => void listeners.add(listener);

/** Navigation, sheets and alerts call this. A component that moves another button under the finger must call it, too. */
export function noteScreenChange() {
  for (const listener of listeners) listener();
}
