/** Something that happens to the phone, and those who want to hear of it. */
export function createSignal<Event>() {
  const listeners = new Set<(event: Event) => void>();
  return {
    send: (event: Event) => {
      for (const listener of [...listeners]) listener(event);
    },
    listen: (listener: (event: Event) => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
