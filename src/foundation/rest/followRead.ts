import { QueryObserver, type QueryObserverOptions } from "@tanstack/react-query";
import type { Source } from "../source";
import { queryClient } from "./queryClient";

/**
 * For what stands on a screen by the hundred, where a query of its own for each would cost more than drawing it: one
 * observer keeps the read up to date while anybody listens. `options` are asked for anew when `owner` changes.
 */
export function followRead<Answer>(
  options: () => QueryObserverOptions<Answer>,
  owner: Pick<Source<unknown>, "subscribe">,
) {
  const listeners = new Set<() => void>();
  const current = () => ({ ...options(), notifyOnChangeProps: ["data" as const] });

  function start() {
    const observer = new QueryObserver(queryClient, current());
    const endRead = observer.subscribe(() => {
      for (const listener of [...listeners]) listener();
    });
    const endOwner = owner.subscribe(() => observer.setOptions(current()));
    return () => {
      endOwner();
      endRead();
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
