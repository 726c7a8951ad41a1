import { PlayerAttributesType } from "../../foundation/graphql/enumerations";
import { isCollegeSport, isPGA } from "../../sports/fantasy/leagues";
import { type EventV2, findPlayerAttribute, type Player, type Projection, type Team } from "./events";
import type { LobbyPlayer } from "./players";

type TeamLook = Partial<Pick<Team, "name" | "largeIcon">> | null | undefined;

/** What frames a player's picture: his team's logo, and in some leagues a short text. */
export function getPlayerArcDetails(
  player: Pick<Player, "attributes">,
  league: string | null | undefined,
  team: TeamLook,
) {
  const arcText = isPGA(league)
    ? findPlayerAttribute(player, PlayerAttributesType.CountryCode)
    : isCollegeSport(league)
      ? team?.name
      : undefined;
  return { teamLogo: team?.largeIcon || undefined, arcText };
}

/** What opens a player's card. */
export type PlayerCardData = { event: EventV2; player: LobbyPlayer; analyticsTag?: string };

type Given = {
  event: EventV2 | null | undefined;
  /** The lines that are open now. */
  playerProjections: Projection[] | null | undefined;
  player: Player & { team?: Team };
  analyticsTag?: string;
};

export function createPropsForPickOut({
  event,
  playerProjections: projections,
  player,
  analyticsTag,
}: Given): PlayerCardData | undefined {
  if (!event || !projections) return undefined;
  const { league, sport } = event;
  return { event, player: { ...player, league, sport, projections }, ...(analyticsTag && { analyticsTag }) };
}
