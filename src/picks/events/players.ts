import { League, type Sport } from "../../foundation/graphql/enumerations";
import { getNonRegularProjections } from "../../sports/fantasy/projectionTypes";
import { type EventV2, eventUtils, isIndividualEvent, isTeamEvent, type Player, type Team } from "./events";
import { localeCompareCollator, sortEventsByDate } from "./sortEvents";

/** A player together with the details of their event. */
export type LobbyPlayer = Player & {
  /** Missing in individual events. */
  team?: Team;
  league: League;
  sport: Sport | null;
  event?: EventV2;
  isAway?: boolean;
  eventStartTime?: string;
};

/** Identifies a list's players and their order. For `useIgnorePressesAfterChangeOf`. */
export const getPlayerOrder = (players: readonly Pick<LobbyPlayer, "id" | "event">[]) =>
  players.map(({ id, event }) => `${event?.id}-${id}`).join();

type Game = Pick<EventV2, "league" | "sport">;

export const mapPlayers = (team: Team | null | undefined, { league, sport }: Game): LobbyPlayer[] =>
  team?.players?.map((player) => ({ ...player, team, league, sport })) ?? [];

/** Returns the players of an event without teams. Empty for team events. */
function mapCompetitors(event: EventV2): LobbyPlayer[] {
  if (!isIndividualEvent(event)) return [];
  const { players, league, sport } = event;
  return players?.map((player) => ({ ...player, league, sport })) ?? [];
}

/** Returns all players of all events, in order. A player in two events is listed twice. */
export const generateLobbyPlayerCards = (events: EventV2[] | null | undefined): LobbyPlayer[] =>
  events?.flatMap((event) => {
    const teams = isTeamEvent(event) ? (event.teams ?? []) : [];
    const players = [
      // The service may leave out a team's league.
      ...teams.flatMap((team) => mapPlayers(team, { ...event, league: team.league ?? event.league })),
      ...mapCompetitors(event),
    ];
    return players.map((player) => ({ ...player, event }));
  }) ?? [];

/** Removes players with the same full name as an earlier one, because a repeated player may have another id. */
export function filterPlayers<Each extends Pick<Player, "firstName" | "lastName">>(players: Each[]): Each[] {
  const listed = new Set<string>();
  return players.filter(({ firstName, lastName }) => {
    const name = `${firstName}${lastName}`;
    const isNew = !listed.has(name);
    listed.add(name);
    return isNew;
  });
}

type WithName = Pick<Player, "lastName">;
type WithProjections = Pick<Player, "projections">;

/** Returns the value of the player's first matching projection, or 0. */
const findValue = (
  { projections }: WithProjections,
  isWanted: (projection: { key: string; name: string }) => boolean,
) => projections?.find(isWanted)?.value ?? 0;

const getFantasyPoints = (player: WithProjections) =>
  findValue(player, ({ name }) => name.toLowerCase().replace(/\s/g, "") === "fantasypts");

const sortPlayersByName = (one: WithName, other: WithName) =>
  localeCompareCollator.compare(one.lastName ?? "", other.lastName ?? "");

const sortPlayersByFantasyPoints = (one: WithProjections, other: WithProjections) =>
  getFantasyPoints(other) - getFantasyPoints(one);

function sortPlayersByProjectionType(one: WithProjections, other: WithProjections, key: string, ascending = false) {
  const isWanted = (projection: { key: string }) => projection.key === key;
  const difference = findValue(one, isWanted) - findValue(other, isWanted);
  return ascending ? difference : -difference;
}

export const sortPlayersByEventStartDate = (one: LobbyPlayer, other: LobbyPlayer) =>
  localeCompareCollator.compare(one.eventStartTime ?? "", other.eventStartTime ?? "");

const sortPlayersByAwayTeam = (one: LobbyPlayer, other: LobbyPlayer) =>
  Number(other.isAway ?? false) - Number(one.isAway ?? false);

const hasDiscount = ({ projections }: WithProjections) =>
  getNonRegularProjections(projections).hasDiscountedProjections;

const sortPlayersBySpecialPicks = (one: WithProjections, other: WithProjections) =>
  Number(hasDiscount(other)) - Number(hasDiscount(one));

type Position = { position: string };

function sortPlayersByPosition(one: LobbyPlayer, other: LobbyPlayer, positionFilters: Position[] | undefined) {
  if (one.league === League.Simulation || one.league !== other.league) return 0;
  if (!one.position || !other.position || !positionFilters) return 0;
  // Players whose position isn't in the list have the index -1, so they come first.
  const positionIndex = (player: LobbyPlayer) =>
    positionFilters.findIndex(({ position }) => position === player.position);
  return positionIndex(one) - positionIndex(other);
}

/** Orders a team's players by the league's order of positions, then fantasy points, then name. */
export const sortPlayers = (one: LobbyPlayer, other: LobbyPlayer, positionFilters?: Position[]) =>
  sortPlayersByPosition(one, other, positionFilters) ||
  sortPlayersByFantasyPoints(one, other) ||
  sortPlayersByName(one, other);

/** Orders players by one statistic's value, then the start of the game, with the away team first. */
export const sortPlayersInProjectionView = (one: LobbyPlayer, other: LobbyPlayer, key: string, ascending = false) =>
  sortPlayersByProjectionType(one, other, key, ascending) ||
  sortPlayersByEventStartDate(one, other) ||
  sortPlayersByAwayTeam(one, other);

/** Orders trending players: discounted projections first, then by the start of the game, then by name. */
export const sortTrendingPlayers = (one: LobbyPlayer, other: LobbyPlayer) =>
  sortPlayersBySpecialPicks(one, other) ||
  (one.event && other.event ? sortEventsByDate(one.event, other.event) : 0) ||
  sortPlayersByName(one, other);

type Predicate = (player: LobbyPlayer) => boolean;

const everyone: Predicate = () => true;

/**
 * Returns an event's players without duplicates, the away team's first, each team by the league's order of positions. The predicate
 * and the order are about positions in a team, so in events without teams all players are returned as they are.
 */
export function filterAndSortPlayers(
  event: EventV2,
  positionOrder: { position: string }[] = [],
  predicate = everyone,
): LobbyPlayer[] {
  const players = isIndividualEvent(event)
    ? filterPlayers(mapCompetitors(event))
    : eventUtils.getTeams(event).flatMap((team) => {
        const wanted = mapPlayers(team, event).filter(predicate);
        return filterPlayers(wanted.sort((one, other) => sortPlayers(one, other, positionOrder)));
      });
  return players.map((player) => ({ ...player, event }));
}

/** Fewer strokes are better. */
const STROKES = "STROKES";

/** Returns the players of all events by one statistic, the best value first. */
export const filterAndSortPlayersOnProjectionView = (
  events: EventV2[],
  projectionKey: string,
  predicate: Predicate,
): LobbyPlayer[] =>
  events
    .flatMap((event) => {
      const [away, home] = eventUtils.getTeams(event);
      const listed = [
        ...mapCompetitors(event).map((player) => ({ ...player, isAway: false })),
        ...mapPlayers(away, event).map((player) => ({ ...player, isAway: true })),
        ...mapPlayers(home, event).map((player) => ({ ...player, isAway: false })),
      ];
      return listed.filter(predicate).map((player) => ({ ...player, event, eventStartTime: event.date }));
    })
    .sort((one, other) => sortPlayersInProjectionView(one, other, projectionKey, projectionKey === STROKES));
