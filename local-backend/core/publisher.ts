export function createPublisher<Args extends unknown[]>() {
  const subscribers = new Set<(...args: Args) => void>();
  return {
    publish: (...args: Args) => {
      for (const subscriber of subscribers) subscriber(...args);
    },
    /** Returns an unsubscribe function. */
    subscribe: (subscriber: (...args: Args) => void) => {
      subscribers.add(subscriber);
      return () => void subscribers.delete(subscriber);
    },
  };
}
