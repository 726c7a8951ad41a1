import { useState } from "react";
import type { OutcomeNotice } from "../foundation/money/types";
import { useLookAgain } from "./useLookAgain";

type Told = { notices?: readonly OutcomeNotice[] };

/** For a message of a payment that may stand while nobody knows the outcome. Once `find` returns it, it takes the message's place. */
export function useFollowedOutcome<Outcome extends Told>(
  first: Outcome | undefined,
  find: (notice: OutcomeNotice, told: Outcome) => Promise<Outcome | undefined>,
) {
  const [found, setFound] = useState<Outcome>();
  const outcome = found ?? first;
  const open = outcome?.notices?.find(({ shown }) => shown === "unknown");
  useLookAgain(open && JSON.stringify(open), async () => {
    const next = open && outcome && (await find(open, outcome));
    if (next) setFound(next);
    return !next;
  });
  return outcome;
}
