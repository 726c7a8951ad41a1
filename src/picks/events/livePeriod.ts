import { formatNewestPeriod } from "../../sports/live/periods";
import { useLiveMatches } from "../../sports/live/useEventDetailsCache";
import { useEvent } from "../../sports/sportsbook/events";
import type { EventV2 } from "./events";
import { gameUtils } from "./gameUtils";

/** The id of a fantasy event's twin in the sportsbook; empty when it has none. */
export const sportsbookIdOf = (event: EventV2 | null | undefined) =>
  event?.dataFeedSourceIds?.find(({ source }) => source === "PAM")?.id ?? "";

/** Where a game stands, "2nd, 12:34", for a fantasy event that is live, told by its twin in the sportsbook. */
export function useLiveGamePeriod(event: EventV2 | null | undefined) {
  const twinId = sportsbookIdOf(event);
  const { data: twin } = useEvent(twinId, !!twinId && !!event && gameUtils.isLive(event));
  return useLiveMatches((state) => (twin ? formatNewestPeriod(twin, state) : undefined));
}
