import { useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { clearWithUser, UserLeftError } from "../stores/userData";

type Settled<Result> = Promise<PromiseSettledResult<Result>>;
type Work<Args extends unknown[], Result> = (...args: Args) => Promise<Result>;

/**
 * Work that is done once for each opening of a screen. A screen that was covered, or is mounted a second time, takes up
 * what has been begun:
 *
 *     const submission = onceForOpening((amount: number) => submitEntry(amount));
 *     const outcome = useOutcome(submission, amount); // inside the screen; undefined while it goes on
 */
export function onceForOpening<Args extends unknown[], Result>(work: Work<Args, Result>) {
  const openings = new Map<string, Settled<Result>>();
  // The next user must neither see what came of it nor begin it again.
  clearWithUser(() => {
    for (const opening of openings.keys())
      openings.set(opening, Promise.resolve({ status: "rejected", reason: new UserLeftError() }));
  });

  return (opening: string, ...args: Args) => {
    const begun = openings.get(opening) ?? Promise.allSettled([work(...args)]).then(([settled]) => settled);
    openings.set(opening, begun);
    return begun;
  };
}

export function useOutcome<Args extends unknown[], Result>(
  takeUp: (opening: string, ...args: Args) => Settled<Result>,
  ...args: Args
) {
  const { key } = useRoute();
  const [outcome, setOutcome] = useState<PromiseSettledResult<Result>>();
  const takeUpThis = useEffectEvent(() => takeUp(key, ...args));
  useEffect(() => {
    let isShown = true;
    void takeUpThis().then((settled) => isShown && setOutcome(settled));
    return () => {
      isShown = false;
    };
  }, []);
  return outcome;
}
