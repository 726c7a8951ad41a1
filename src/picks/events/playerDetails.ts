import { PlayerAttributesType } from "../../foundation/graphql/enumerations";
import { isCollegeSport, isPGA, isUFC } from "../../sports/fantasy/leagues";
import { type EventV2, findPlayerAttribute, type Player, type Projection, type Team } from "./events";
import type { LobbyPlayer } from "./players";

type TeamNameAndLogo = Partial<Pick<Team, "name" | "largeIcon">> | null | undefined;

/** Returns the team logo and, in some leagues, the short text around a player's picture. */
export function getPlayerArcDetails(
  player: Pick<Player, "attributes">,
  league: string | null | undefined,
  team: TeamNameAndLogo,
) {
  const arcText = isPGA(league)
    ? findPlayerAttribute(player, PlayerAttributesType.CountryCode)
    : isCollegeSport(league)
      ? team?.name
      : undefined;
  return { teamLogo: team?.largeIcon || undefined, arcText };
}

export type PlayerCardData = { event: EventV2; player: LobbyPlayer; analyticsTag?: string };

type PlayerCardSource = {
  event: EventV2 | null | undefined;
  playerProjections: Projection[] | null | undefined;
  player: Player & { team?: Team };
  analyticsTag?: string;
};

export function createPropsForPickOut({
  event,
  playerProjections: projections,
  player,
  analyticsTag,
}: PlayerCardSource): PlayerCardData | undefined {
  if (!event || !projections) return undefined;
  const { league, sport } = event;
  return { event, player: { ...player, league, sport, projections }, ...(analyticsTag && { analyticsTag }) };
}

type DescribedPlayer = Partial<Pick<Player, "position" | "attributes">>;
type EventLeague = Pick<EventV2, "league">;

/** Returns " • #12, USA". */
function formatGolferInfo(player: DescribedPlayer) {
  const rank = findPlayerAttribute(player, PlayerAttributesType.GolfRank);
  const country = findPlayerAttribute(player, PlayerAttributesType.CountryCode);
  const parts = [rank && `#${rank}`, country].filter(Boolean);
  return parts.length ? ` • ${parts.join(", ")}` : "";
}

/** Returns the text after a player's name: " • PG, DEN". */
export function formatPlayerPositionAndTeam(
  player: DescribedPlayer,
  teamName: string | null | undefined,
  event: EventLeague | null | undefined,
) {
  if (!event || isUFC(event.league)) return "";
  if (isPGA(event.league)) return formatGolferInfo(player);
  return ` • ${player.position ?? ""}, ${teamName ?? ""}`;
}

export function getPlayerPositionOrRank(player: DescribedPlayer, event: EventLeague | null | undefined) {
  if (!event || isUFC(event.league)) return "";
  if (isPGA(event.league)) return `#${findPlayerAttribute(player, PlayerAttributesType.GolfRank) ?? ""}`;
  return player.position ?? "";
}

const UNKNOWN_JERSEY_NUMBER = 99;

/** Returns a college player's number, which replaces the photo. Null in other leagues. */
export const getPlayerJerseyNumber = (league: string | null | undefined, jerseyNumber: number | null | undefined) =>
  isCollegeSport(league) ? (jerseyNumber ?? UNKNOWN_JERSEY_NUMBER) : null;
