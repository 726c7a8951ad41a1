import { useEventHasScoreboard, useEventStatus } from "../../sports/live/selectors";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getHudHeight } from "../eventHeader/heights";
import { useShowSgcInfo } from "../eventHeader/sameGame";
import { useIsPrimaryHud } from "../events/featuredLeagues";

type Asked = { eventId: string; leagueId?: string; isSgpEnabled: boolean };

/** Which header an event has, and how high it is: also before the event is known, and anew as the game goes on. */
export function useEventHeader({ eventId, leagueId, isSgpEnabled }: Asked, event: SbkEvent | undefined) {
  const eventStatus = useEventStatus(eventId) ?? event?.status ?? "UNKNOWN";
  const isPrimaryHud = useIsPrimaryHud(leagueId);
  const hasScores = useEventHasScoreboard(event) ?? false;
  const showSgcInfo = useShowSgcInfo(event?.is_sgp_enabled ?? isSgpEnabled);
  return {
    eventStatus,
    isPrimaryHud,
    hudHeight: getHudHeight({ eventStatus, hasScores, sport: event?.sport, isPrimaryHud, showSgcInfo }),
    showScoreboard: hasScores && eventStatus !== "NOTSTARTED" && eventStatus !== "UNKNOWN",
  };
}
