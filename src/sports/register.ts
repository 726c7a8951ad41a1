import { registrations } from "../foundation/registrations";
import type { EventDetails } from "./live/eventDetails";
import { useEventDetailsCache } from "./live/useEventDetailsCache";

export function registerSports() {
  const { handleMatchUpdate } = useEventDetailsCache.getState().actions;
  registrations.handleMatchUpdate = (update) => handleMatchUpdate(update as EventDetails);
}
