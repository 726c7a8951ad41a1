import { fillIn } from "../foundation/fillIn";
import { matchUpdates } from "../foundation/realtime/matchUpdates";
import type { EventDetails } from "./live/eventDetails";
import { useEventDetailsCache } from "./live/useEventDetailsCache";

export function registerSports() {
  const { handleMatchUpdate } = useEventDetailsCache.getState().actions;
  fillIn(matchUpdates, { handle: (update) => handleMatchUpdate(update as EventDetails) });
}
