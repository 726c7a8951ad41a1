import { type EventV2, eventUtils, isIndividualEvent } from "./events";
import {
  filterPlayers,
  type LobbyPlayer,
  mapCompetitors,
  mapPlayers,
  sortPlayers,
  sortPlayersInProjectionView,
} from "./players";

type Predicate = (player: LobbyPlayer) => boolean;

const everyone: Predicate = () => true;

/**
 * The players of one event without repeats, the away team's first, each team in the order of the league's positions.
 * Competitors without teams all stay, as they were listed.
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

/** In golf fewer strokes are better. */
const LOWEST_FIRST = "STROKES";

/** The players of all events by one statistic, the best line first. */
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
    .sort((one, other) => sortPlayersInProjectionView(one, other, projectionKey, projectionKey === LOWEST_FIRST));
