import isEqual from "fast-deep-equal";
import { requestedAt } from "../../foundation/graphql/responseInfo";
import { type EventV2, eventUtils, type Projection } from "../events/events";
import type { PlayerMarketDataFragment } from "../graphql/documents";
import { usePlayerPropsStore } from "./playerProps";

export type PlayerMarket = Pick<PlayerMarketDataFragment, "playerId" | "markets">;

/** When each line was pushed and each list requested, so that the newest data wins. */
const pushedAt = new WeakMap<Projection, number>();
const listedAt = new WeakMap<Projection[], number>();

const isSameLine = (one: Projection, other: Projection) => one.key === other.key && one.type === other.type;

/** Returns the lines of a response, except where a push is newer than its request. */
function withLaterPushes(read: Projection[], stored: Projection[], requestTime: number) {
  const newerPushes = stored.filter((line) => (pushedAt.get(line) ?? 0) > requestTime);
  return [
    ...read.map((line) => newerPushes.find((pushed) => isSameLine(pushed, line)) ?? line),
    ...newerPushes.filter((pushed) => !read.some((line) => isSameLine(pushed, line))),
  ];
}

/** Returns the stored array itself if nothing in it has changed, so that no component renders. */
function keepEqual(lines: Projection[], stored: Projection[]) {
  const kept = lines.map((line) => stored.find((known) => isEqual(known, line)) ?? line);
  return kept.length === stored.length && kept.every((line, index) => line === stored[index]) ? stored : kept;
}

/** Stores the lines of fetched events. Doesn't update the slip: use `receiveLines` for that. */
export function updatePlayerPropsStoreWithEvents(events: readonly EventV2[]) {
  const { playerMarkets, eventIds, actions } = usePlayerPropsStore.getState();
  const requestTime = requestedAt(events) ?? performance.now();
  const lists: Record<string, Projection[]> = {};
  const eventsOfLists: Record<string, string> = {};
  for (const event of events)
    for (const { id, projections } of eventUtils.getAllPlayers(event)) {
      const stored = (eventIds[id] === event.id && playerMarkets[id]) || [];
      if (!projections || (listedAt.get(stored) ?? 0) > requestTime) continue;
      // A first list is stored as it is, so that rows that already show it don't render again.
      lists[id] = stored.length ? keepEqual(withLaterPushes(projections, stored, requestTime), stored) : projections;
      eventsOfLists[id] = event.id;
      listedAt.set(lists[id], requestTime);
    }
  actions.updateStorePlayersProjections(lists, eventsOfLists);
}

const mergeLine = (lines: Projection[], pushed: Projection) => {
  const previous = lines.find((line) => isSameLine(line, pushed));
  const line = { ...pushed, currentValue: pushed.currentValue ?? previous?.currentValue ?? null };
  pushedAt.set(line, performance.now());
  return previous ? lines.map((stored) => (stored === previous ? line : stored)) : [...lines, line];
};

/** Merges pushed lines into the lists of these events' players. Lines that aren't in the push stay. */
export function updatePlayerPropsStoreWithNewMarkets(
  pushedMarkets: readonly PlayerMarket[],
  eventsInProgress?: readonly string[],
) {
  const { playerMarkets, eventIds, actions } = usePlayerPropsStore.getState();
  const lists: Record<string, Projection[]> = {};
  for (const { playerId, markets } of pushedMarkets) {
    const isForOtherEvent = eventIds[playerId] && eventsInProgress && !eventsInProgress.includes(eventIds[playerId]);
    if (!markets || isForOtherEvent) continue;
    const stored = playerMarkets[playerId] ?? [];
    lists[playerId] = markets.reduce(mergeLine, stored);
    listedAt.set(lists[playerId], listedAt.get(stored) ?? 0);
  }
  if (Object.keys(lists).length) actions.updateStorePlayersProjections(lists);
}
