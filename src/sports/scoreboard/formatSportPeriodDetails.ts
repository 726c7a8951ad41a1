import type { SportSpecific } from "../live/eventDetails";
import { getSportKey } from "../live/periods";
import type { SbkEvent } from "../sportsbook/events";

const downs = ["", "1st", "2nd", "3rd", "4th"];

type Played = {
  sport: Pick<SbkEvent["sport"], "name">;
  away_team: Pick<SbkEvent["away_team"], "short_code">;
  home_team: Pick<SbkEvent["home_team"], "short_code">;
};

function formatDrive({ away_team, home_team }: Played, drive: SportSpecific) {
  const { down = 0, yards_remaining_for_drive: yardsToGo, yardline, ball_possession } = drive;
  const attacking = { AWAY: away_team, HOME: home_team }[ball_possession ?? ""]?.short_code;
  return downs[down] && yardsToGo && attacking && yardline
    ? `${downs[down]} & ${yardsToGo}, ${attacking} ${yardline}`
    : "";
}

function formatOuts({ current_inning, inning_details }: SportSpecific) {
  const outs = current_inning ? inning_details?.[current_inning]?.outs : undefined;
  return outs == null ? "" : `${outs} Outs`;
}

/** What a sport tells beside its period: "2 Outs" in baseball, "2nd & 20, JAX 20" in American football. */
export function formatSportPeriodDetails(event: Played, sportSpecific: SportSpecific = {}) {
  const sportKey = getSportKey(event.sport);
  if (sportKey === "baseball") return formatOuts(sportSpecific);
  return sportKey === "american_football" ? formatDrive(event, sportSpecific) : "";
}
