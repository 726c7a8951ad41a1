import { League, type Sport } from "../../foundation/graphql/enumerations";
import { getNonRegularProjections } from "../../sports/fantasy/projectionTypes";
import { type EventV2, isIndividualEvent, isTeamEvent, type Player, type Team } from "./events";
import { localeCompareCollator } from "./localeCompareCollator";
import { sortEventsByDate } from "./sortEvents";

/** A player on his own, who knows where he plays. */
export type LobbyPlayer = Player & {
  /** Missing in individual events. */
  team?: Team;
  league: League;
  sport: Sport | null;
  event?: EventV2;
  isAway?: boolean;
  eventStartTime?: string;
};

type Game = Pick<EventV2, "league" | "sport">;

export const mapPlayers = (team: Team | null | undefined, { league, sport }: Game): LobbyPlayer[] =>
  team?.players?.map((player) => ({ ...player, team, league, sport })) ?? [];

/** The players of an event without teams; nobody where teams play. */
export const mapCompetitors = (event: EventV2): LobbyPlayer[] =>
  (isIndividualEvent(event) &&
    event.players?.map((player) => ({ ...player, league: event.league, sport: event.sport }))) ||
  [];

/** Every player of every event, in their order. One who plays in two events is listed twice. */
export const generateLobbyPlayerCards = (events: EventV2[] | null | undefined): LobbyPlayer[] =>
  events?.flatMap((event) => {
    const teams = (isTeamEvent(event) && event.teams) || [];
    const players = [
      ...teams.flatMap((team) => mapPlayers(team, { ...event, league: team.league ?? event.league })),
      ...mapCompetitors(event),
    ];
    return players.map((player) => ({ ...player, event }));
  }) ?? [];

/** Leaves out players whose full name has been listed. */
export function filterPlayers<Each extends Pick<Player, "firstName" | "lastName">>(players: Each[]): Each[] {
  const listed = new Set<string>();
  return players.filter(({ firstName, lastName }) => {
    const name = `${firstName}${lastName}`;
    const isNew = !listed.has(name);
    listed.add(name);
    return isNew;
  });
}

type ByName = Pick<Player, "lastName">;
type ByProjections = Pick<Player, "projections">;

const lineOf = ({ projections }: ByProjections, isWanted: (projection: { key: string; name: string }) => boolean) =>
  projections?.find(isWanted)?.value ?? 0;

const fantasyPoints = (player: ByProjections) =>
  lineOf(player, ({ name }) => name.toLowerCase().replace(/\s/g, "") === "fantasypts");

const sortPlayersByName = (one: ByName, other: ByName) =>
  localeCompareCollator.compare(one.lastName ?? "", other.lastName ?? "");

const sortPlayersByFantasyPoints = (one: ByProjections, other: ByProjections) =>
  fantasyPoints(other) - fantasyPoints(one);

function sortPlayersByProjectionType(one: ByProjections, other: ByProjections, key: string, ascending = false) {
  const isWanted = (projection: { key: string }) => projection.key === key;
  const difference = lineOf(one, isWanted) - lineOf(other, isWanted);
  return ascending ? difference : -difference;
}

export const sortPlayersByEventStartDate = (one: LobbyPlayer, other: LobbyPlayer) =>
  localeCompareCollator.compare(one.eventStartTime ?? "", other.eventStartTime ?? "");

const sortPlayersByAwayTeam = (one: LobbyPlayer, other: LobbyPlayer) =>
  Number(other.isAway ?? false) - Number(one.isAway ?? false);

const hasDiscount = ({ projections }: ByProjections) =>
  Number(getNonRegularProjections(projections).hasDiscountedProjections);

const sortPlayersBySpecialPicks = (one: ByProjections, other: ByProjections) => hasDiscount(other) - hasDiscount(one);

type Position = { position: string };

function sortPlayersByPosition(one: LobbyPlayer, other: LobbyPlayer, positionFilters: Position[] | undefined) {
  if (one.league === League.Simulation || one.league !== other.league) return 0;
  if (!one.position || !other.position || !positionFilters) return 0;
  const placeOf = (player: LobbyPlayer) => positionFilters.findIndex(({ position }) => position === player.position);
  return placeOf(one) - placeOf(other);
}

/** The order within a team: by position as the league lists them, by fantasy points, by name. */
export const sortPlayers = (one: LobbyPlayer, other: LobbyPlayer, positionFilters?: Position[]) =>
  sortPlayersByPosition(one, other, positionFilters) ||
  sortPlayersByFantasyPoints(one, other) ||
  sortPlayersByName(one, other);

/** The order by one statistic: by its value, by the start of the game, the away team first. */
export const sortPlayersInProjectionView = (one: LobbyPlayer, other: LobbyPlayer, key: string, ascending = false) =>
  sortPlayersByProjectionType(one, other, key, ascending) ||
  sortPlayersByEventStartDate(one, other) ||
  sortPlayersByAwayTeam(one, other);

/** The order of trending players: discounted lines first, then by the start of the game, then by name. */
export const sortTrendingPlayers = (one: LobbyPlayer, other: LobbyPlayer) =>
  sortPlayersBySpecialPicks(one, other) ||
  (one.event && other.event ? sortEventsByDate(one.event, other.event) : 0) ||
  sortPlayersByName(one, other);
