import { getSportKey } from "../../sports/live/periods";
import type { SbkEvent } from "../../sports/sportsbook/events";

/** In points. */
const HUD_HEIGHTS = {
  primaryMatchUpHeader: 96,
  /** The whole small header: either a scoreboard, or the time, the teams and their odds. */
  secondaryMatchUpHeader: 104,
  /** The primary header with one more line, for the details of a live game. */
  altMatchUpHeader: 116,
  scoreboard: 104,
  /** The notice about same-game combinations. */
  sgcInfo: 92,
} as const;

type Sport = Pick<SbkEvent["sport"], "name">;

const sportsWithLiveDetails = ["american_football", "baseball"];

const hasLiveDetails = (sport: Sport | undefined, status: string | undefined) =>
  status === "LIVE" && sportsWithLiveDetails.includes(getSportKey(sport) ?? "");

export function getMatchUpHeaderHeight(sport: Sport | undefined, status: string | undefined, isPrimaryHud: boolean) {
  if (!isPrimaryHud) return HUD_HEIGHTS.secondaryMatchUpHeader;
  return hasLiveDetails(sport, status) ? HUD_HEIGHTS.altMatchUpHeader : HUD_HEIGHTS.primaryMatchUpHeader;
}

type Hud = {
  eventStatus: string | undefined;
  hasScores: boolean | undefined;
  sport: Sport | undefined;
  isPrimaryHud: boolean;
  showSgcInfo: boolean;
};

/** Returns the height of an event's header. Screens need it before they render the header. */
export const getHudHeight = ({ eventStatus, hasScores, sport, isPrimaryHud, showSgcInfo }: Hud) =>
  getMatchUpHeaderHeight(sport, eventStatus, isPrimaryHud) +
  (hasScores && isPrimaryHud ? HUD_HEIGHTS.scoreboard : 0) +
  (showSgcInfo ? HUD_HEIGHTS.sgcInfo : 0);
