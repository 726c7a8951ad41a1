import { useEqual } from "../../foundation/effects/storeUpdates";
import type { League } from "../../foundation/graphql/enumerations";
import type { PlayerPicture } from "../../sports/players/playerPicture";
import type { Player, Team } from "../events/events";
import { getPlayerArcDetails } from "../events/playerCards";
import { getPlayerJerseyNumber } from "../events/playerTexts";
import { leagueConfigSelector, useLeagueConfigsStore } from "./leagueConfigs";

type Pictured = Pick<Player, "icon" | "jerseyNumber" | "attributes">;
type TeamLook = Partial<Pick<Team, "name" | "largeIcon" | "color" | "secondaryColor">>;

/** A player as his picture shows him. His league stands in for what his team lacks. */
export function usePlayerPicture(
  player: Pictured,
  league: League | null | undefined,
  team: TeamLook | null | undefined,
): PlayerPicture {
  const { leagueColor, leagueIcon } = useLeagueConfigsStore(useEqual(leagueConfigSelector(league)));
  const { teamLogo, arcText } = getPlayerArcDetails(player, league, team);
  return {
    playerImageUrl: player.icon,
    teamImageUrl: teamLogo ?? leagueIcon,
    teamColor: team?.color || leagueColor,
    teamSecondaryColor: team?.secondaryColor,
    arcText,
    playerNumber: getPlayerJerseyNumber(league, player.jerseyNumber),
    league,
  };
}
