/*
 * Supplies the projections, event, player and callbacks shared by the row and tile stories. The
 * constants build on one another as the module loads, so the projection and event must stay above
 * the player.
 */
import { addDays } from "date-fns";
import { anEvent, aProjection } from "../../../local-backend/world/picks/records.ts";
import { aLobbyPlayer } from "../../picks/events/fixtures";

export const openProjection = aProjection({
  key: "FANTASY_POINTS",
  label: "Fantasy PTS",
  name: "Fantasy Pts",
  value: 10.5,
});

/**
 * Has its own market id, so that it can be told apart from the open projection it copies.
 */
export const suspendedProjection = { ...openProjection, marketId: "suspended", marketStatus: "SUSPENDED" } as const;

export const event = anEvent("TeamVersusEvent", {
  date: addDays(new Date(), 1).toISOString(),
  league: "UFC",
  sport: "MMA",
});

/** A player whose event is tomorrow. The position is from another sport. */
export const player = aLobbyPlayer(
  { firstName: "Player", lastName: "Name2", position: "RB", projections: [openProjection] },
  event,
);

export const listCallbacks = { makeSelection: () => false, openPlayerPickModal() {}, removeSelection() {} };
