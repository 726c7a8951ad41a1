import { useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { clearOnSignOut, SignedOutError } from "../stores/userData";

type Settled<Result> = Promise<PromiseSettledResult<Result>>;
type Work<Args extends unknown[], Result> = (...args: Args) => Promise<Result>;

/**
 * Work that runs once each time a screen is opened, even if the screen is covered or mounted again in the meantime:
 *
 *     const submission = oncePerScreen((amount: number) => submitEntry(amount));
 *     const outcome = useRunOnce(submission, amount); // inside the screen; undefined while the work runs
 */
export function oncePerScreen<Args extends unknown[], Result>(work: Work<Args, Result>) {
  /** React Navigation gives a screen a new route key each time it is opened. */
  const resultByRouteKey = new Map<string, Settled<Result>>();
  // The next user must neither see the result nor start the work again.
  clearOnSignOut(() => {
    for (const routeKey of resultByRouteKey.keys())
      resultByRouteKey.set(routeKey, Promise.resolve({ status: "rejected", reason: new SignedOutError() }));
  });

  return (routeKey: string, ...args: Args) => {
    const result = resultByRouteKey.get(routeKey) ?? Promise.allSettled([work(...args)]).then(([settled]) => settled);
    resultByRouteKey.set(routeKey, result);
    return result;
  };
}

/** Starts the work when the screen is opened, and returns its result: "fulfilled" with a `value`, or "rejected" with a `reason`. */
export function useRunOnce<Args extends unknown[], Result>(
  startOnce: (routeKey: string, ...args: Args) => Settled<Result>,
  ...args: Args
) {
  const { key: routeKey } = useRoute();
  const [outcome, setOutcome] = useState<PromiseSettledResult<Result>>();
  const start = useEffectEvent(() => startOnce(routeKey, ...args));
  useEffect(() => {
    let isMounted = true;
    void start().then((settled) => isMounted && setOutcome(settled));
    return () => {
      isMounted = false;
    };
  }, []);
  return outcome;
}
