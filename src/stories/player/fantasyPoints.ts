import { addDays } from "date-fns";
import { aLine, anEvent, aPlayer } from "../../picks/gallery/records";

/** More or less than 10.5 fantasy points. */
export const open = aLine({
  marketId: "open",
  key: "FANTASY_POINTS",
  label: "Fantasy PTS",
  name: "Fantasy Pts",
  value: 10.5,
  nonRegularValue: 0,
  nonRegularPercentage: 0,
});

export const suspended = { ...open, marketId: "suspended", marketStatus: "SUSPENDED" } as const;

/** A fighter, whose game is always tomorrow. */
export const player = aPlayer({
  id: "player_2",
  firstName: "Player",
  lastName: "Name2",
  position: "RB",
  league: "UFC",
  sport: "MMA",
  projections: [open],
});

export const event = anEvent({ id: "MIABOS", date: addDays(new Date(), 1).toISOString(), league: "UFC", sport: "MMA" });

/** Takes presses as lists do, and picks nothing. */
export const operations = { makeSelection: () => false, openPlayerPickModal() {}, removeSelection() {} };
