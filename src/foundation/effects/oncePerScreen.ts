import { useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { clearWithUser, SignedOutError } from "../stores/userData";

type Settled<Result> = Promise<PromiseSettledResult<Result>>;
type Work<Args extends unknown[], Result> = (...args: Args) => Promise<Result>;

/**
 * Work that runs once each time a screen is opened, even if the screen is covered or mounted again in the meantime:
 *
 *     const submission = oncePerScreen((amount: number) => submitEntry(amount));
 *     const outcome = useOutcome(submission, amount); // inside the screen; undefined while the work runs
 */
export function oncePerScreen<Args extends unknown[], Result>(work: Work<Args, Result>) {
  const openings = new Map<string, Settled<Result>>();
  // The next user must neither see the result nor start the work again.
  clearWithUser(() => {
    for (const opening of openings.keys())
      openings.set(opening, Promise.resolve({ status: "rejected", reason: new SignedOutError() }));
  });

  return (opening: string, ...args: Args) => {
    const started = openings.get(opening) ?? Promise.allSettled([work(...args)]).then(([settled]) => settled);
    openings.set(opening, started);
    return started;
  };
}

export function useOutcome<Args extends unknown[], Result>(
  startOnce: (opening: string, ...args: Args) => Settled<Result>,
  ...args: Args
) {
  const { key } = useRoute();
  const [outcome, setOutcome] = useState<PromiseSettledResult<Result>>();
  const start = useEffectEvent(() => startOnce(key, ...args));
  useEffect(() => {
    let isMounted = true;
    void start().then((settled) => isMounted && setOutcome(settled));
    return () => {
      isMounted = false;
    };
  }, []);
  return outcome;
}
