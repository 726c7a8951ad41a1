import { PlayerAttributesType } from "../../foundation/graphql/enumerations";
import { isCollegeSport, isPGA, isUFC } from "../../sports/fantasy/leagues";
import { type EventV2, findPlayerAttribute, type Player } from "./events";

type Described = Partial<Pick<Player, "position" | "attributes">>;
type InLeague = Pick<EventV2, "league">;

/** " • #12, USA". */
function formatGolferInfo(player: Described) {
  const rank = findPlayerAttribute(player, PlayerAttributesType.GolfRank);
  const country = findPlayerAttribute(player, PlayerAttributesType.CountryCode);
  const known = [rank && `#${rank}`, country].filter(Boolean);
  return known.length ? ` • ${known.join(", ")}` : "";
}

/** What follows a player's name: " • PG, DEN". */
export function formatPlayerPositionAndTeam(
  player: Described,
  teamName: string | null | undefined,
  event: InLeague | null | undefined,
) {
  if (!event || isUFC(event.league)) return "";
  if (isPGA(event.league)) return formatGolferInfo(player);
  return ` • ${player.position ?? ""}, ${teamName ?? ""}`;
}

export function getPlayerPositionOrRank(player: Described, event: InLeague | null | undefined) {
  if (!event || isUFC(event.league)) return "";
  if (isPGA(event.league)) return `#${findPlayerAttribute(player, PlayerAttributesType.GolfRank) ?? ""}`;
  return player.position ?? "";
}

/** The number on a college player's shirt: they are drawn without a photo. Null in other leagues. */
export const getPlayerJerseyNumber = (league: string | null | undefined, jerseyNumber: number | null | undefined) =>
  isCollegeSport(league) ? (jerseyNumber ?? 99) : null;
