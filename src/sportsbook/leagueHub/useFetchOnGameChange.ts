import { useRef } from "react";
import { useSubscribePublic } from "../../foundation/realtime/subscriptions";
import type { EventDetails } from "../../sports/live/eventDetails";
import type { SbkEvent } from "../../sports/sportsbook/events";

/** Reads a list of live games again when one of the league begins or ends. */
export function useFetchOnGameChange(leagueId: string, listed: readonly SbkEvent[], refetch: () => unknown) {
  // A game may go on telling before the answer is here, or be missing in it for another reason.
  const answered = useRef(new Set<string>());
  useSubscribePublic("league:{leagueId}", { leagueId }, "match_update", ({ id, status }: EventDetails) => {
    const isListed = listed.some((event) => event.id === String(id));
    const change = `${id} ${status}`;
    if (!status || (status === "LIVE") === isListed || answered.current.has(change)) return;
    answered.current.add(change);
    refetch();
  });
}
