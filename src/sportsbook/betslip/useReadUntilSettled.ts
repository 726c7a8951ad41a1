import { useRetries } from "../../foundation/effects/useRetries";
import { newestStatus } from "../../sports/live/selectors";
import { useLiveMatches } from "../../sports/live/useEventDetailsCache";
import type { PlacedBet } from "./placedBets";

const PERIOD = 15_000;

/** Nobody tells when a bet is settled. So it is read again while a game is over on which it still waits. */
export function useReadUntilSettled(bets: readonly PlacedBet[] | undefined, read: () => unknown) {
  const isDue = useLiveMatches(
    (state) =>
      !!bets?.some(
        ({ result, events }) =>
          result === "PENDING" &&
          events.some(
            ({ id, selections }) =>
              newestStatus({ id }, state) === "FINISHED" && selections.some((leg) => leg.result === "PENDING"),
          ),
      ),
  );
  useRetries(isDue, read, PERIOD);
}
