import type { League } from "../../foundation/graphql/enumerations";
import type { PlayerPicture } from "../../sports/players/playerPicture";
import type { Player, Team } from "../events/events";
import { getPlayerArcDetails, getPlayerJerseyNumber } from "../events/playerDetails";
import { useLeagueConfig } from "./useLeagueConfig";

type PlayerWithPicture = Pick<Player, "icon" | "jerseyNumber" | "attributes">;
type TeamAppearance = Partial<Pick<Team, "name" | "largeIcon" | "color" | "secondaryColor">>;

/** Returns the props of a player's picture. The league's colour and logo replace missing ones of the team. */
export function usePlayerPicture(
  player: PlayerWithPicture,
  league: League | null | undefined,
  team: TeamAppearance | null | undefined,
): PlayerPicture {
  const { leagueColor, leagueIcon } = useLeagueConfig(league);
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
