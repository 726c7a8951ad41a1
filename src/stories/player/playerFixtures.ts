import { addDays } from "date-fns";
import { anEvent, aProjection } from "../../../local-backend/world/picks/records.ts";
import { aLobbyPlayer } from "../../picks/events/fixtures";

/** More or less than 10.5 fantasy points. */
export const openProjection = aProjection({
  key: "FANTASY_POINTS",
  label: "Fantasy PTS",
  name: "Fantasy Pts",
  value: 10.5,
});

export const suspendedProjection = { ...openProjection, marketId: "suspended", marketStatus: "SUSPENDED" } as const;

export const event = anEvent("TeamVersusEvent", {
  date: addDays(new Date(), 1).toISOString(),
  league: "UFC",
  sport: "MMA",
});

/** A player whose event is tomorrow. The position and the league don't belong together: the components only print them. */
export const player = aLobbyPlayer(
  { firstName: "Player", lastName: "Name2", position: "RB", projections: [openProjection] },
  event,
);

/** Callbacks like those of the app's lists. They do nothing. */
export const listCallbacks = { makeSelection: () => false, openPlayerPickModal() {}, removeSelection() {} };
