import { QueryObserver, type QueryObserverOptions } from "@tanstack/react-query";
import type { Source } from "../ports";
import { queryClient } from "./queryClient";

type SharedQuery<Result> = {
  getOptions: () => QueryObserverOptions<Result>;
  /** What the options depend on. `getOptions` is called again whenever it changes. */
  dependsOn: Pick<Source<unknown>, "subscribe">;
};

/**
 * Returns a `subscribe` function that shares one query observer between all listeners. They are called when the data in the query
 * cache changes, and read it there. For components that a screen renders hundreds of times: a `useQuery` in each would cost more than
 * rendering them.
 */
export function createSharedQuery<Result>({ getOptions, dependsOn }: SharedQuery<Result>) {
  const listeners = new Set<() => void>();
  const getObserverOptions = () => ({ ...getOptions(), notifyOnChangeProps: ["data" as const] });

  function start() {
    const observer = new QueryObserver(queryClient, getObserverOptions());
    const unsubscribeQuery = observer.subscribe(() => {
      for (const listener of [...listeners]) listener();
    });
    const unsubscribeSource = dependsOn.subscribe(() => observer.setOptions(getObserverOptions()));
    return () => {
      unsubscribeSource();
      unsubscribeQuery();
    };
  }

  let stop: (() => void) | undefined;
  return (listener: () => void) => {
    listeners.add(listener);
    stop ??= start();
    return () => {
      listeners.delete(listener);
      if (listeners.size) return;
      stop?.();
      stop = undefined;
    };
  };
}
