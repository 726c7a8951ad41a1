import { runNowAndOnReset } from "../../core/reset.ts";
import { events, isUpcomingOrLive, linesOf, playersOf, withOnlyPlayers } from "./events.ts";
import type { PicksEvent } from "./records.ts";
import type { EventStatus } from "./schema.ts";

/** Favourite players' ids by user, the latest last. */
const favorites = new Map<string, string[]>();

runNowAndOnReset(() => {
  favorites.clear();
  const players = events.filter(({ status }) => status === "SCHEDULED").map((event) => playersOf(event)[0]?.id ?? "");
  favorites.set("1001", players.slice(0, 5)); // the user jordan
});

export const favoritesOf = (userId: string) => favorites.get(userId) ?? [];

export function setFavorite(userId: string, playerId: string, isFavorite: boolean) {
  const others = favoritesOf(userId).filter((id) => id !== playerId);
  favorites.set(userId, isFavorite ? [...others, playerId] : others);
  return favoritesOf(userId);
}

const eventsWith = (ids: readonly string[]) => {
  const wanted = new Set(ids);
  return events
    .filter((event) => isUpcomingOrLive(event) && playersOf(event).some(({ id }) => wanted.has(id)))
    .map((event) => withOnlyPlayers(event, wanted));
};

export const favoriteEvents = (userId: string) => eventsWith(favoritesOf(userId));

/** Returns the next events that match. */
const nextEvents = (matches: (event: PicksEvent) => boolean, count: number) =>
  events
    .filter((event) => isUpcomingOrLive(event) && matches(event))
    .sort((a, b) => a.date.localeCompare(b.date))
    .slice(0, count);

const isTeamGame = (event: PicksEvent) => event.__typename === "TeamVersusEvent";

/**
 * The ten most picked players: the best player of each of ten teams with an upcoming game. The app shows only their last names, so
 * they are all different.
 */
export function topTen() {
  const upcoming = nextEvents((event) => isTeamGame(event) && event.status === "SCHEDULED", 20);
  const eventsByLastName = Map.groupBy(upcoming, (event) => playersOf(event)[0]?.lastName);
  return [...eventsByLastName.values()].slice(0, 10).flatMap(([event]) => {
    const bestPlayer = event && playersOf(event)[0];
    return bestPlayer ? withOnlyPlayers(event, new Set([bestPlayer.id])) : [];
  });
}

/** Returns the event with up to two players who have special lines. */
const withSpecialLines = (event: PicksEvent) => {
  const special = playersOf(event).filter((player) =>
    linesOf(player).some(({ type, marketStatus }) => type !== "REGULAR" && marketStatus === "OPENED"),
  );
  return withOnlyPlayers(event, new Set(special.slice(0, 2).map(({ id }) => id)));
};

const eventsWithSpecialLines = (status: EventStatus, count: number) =>
  nextEvents((event) => isTeamGame(event) && event.status === status, 20)
    .map(withSpecialLines)
    .filter((event) => playersOf(event).length)
    .slice(0, count);

/** Trending players: those with special lines, most of them in games that start soon. */
export const trending = () => [...eventsWithSpecialLines("IN_PROGRESS", 2), ...eventsWithSpecialLines("SCHEDULED", 6)];
