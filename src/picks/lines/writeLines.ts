import isEqual from "fast-deep-equal";
import { requestedAt } from "../../foundation/graphql/answerInfo";
import { type EventV2, eventUtils, type Projection } from "../events/events";
import type { PlayerMarketDataFragment } from "../graphql/documents";
import { usePlayerPropsStore } from "./playerProps";

export type PlayerMarket = Pick<PlayerMarketDataFragment, "playerId" | "markets">;

/** When each line was pushed and each list requested, so that the newest data wins. */
const pushedAt = new WeakMap<Projection, number>();
const listedAt = new WeakMap<Projection[], number>();

const isSameLine = (one: Projection, other: Projection) => one.key === other.key && one.type === other.type;

/** Returns the lines of an answer, except where a push is newer than its request. */
function withLaterPushes(read: Projection[], held: Projection[], asked: number) {
  const later = held.filter((line) => (pushedAt.get(line) ?? 0) > asked);
  return [
    ...read.map((line) => later.find((pushed) => isSameLine(pushed, line)) ?? line),
    ...later.filter((pushed) => !read.some((line) => isSameLine(pushed, line))),
  ];
}

/** Returns the stored array itself if nothing in it has changed, so that no component renders. */
function keepEqual(lines: Projection[], held: Projection[]) {
  const kept = lines.map((line) => held.find((known) => isEqual(known, line)) ?? line);
  return kept.length === held.length && kept.every((line, index) => line === held[index]) ? held : kept;
}

/** Stores the lines of fetched events. Doesn't update the slip: use `receiveLines` for that. */
export function updatePlayerPropsStoreWithEvents(events: readonly EventV2[]) {
  const { playerMarkets, eventIds, actions } = usePlayerPropsStore.getState();
  const asked = requestedAt(events) ?? performance.now();
  const lists: Record<string, Projection[]> = {};
  const eventsOfLists: Record<string, string> = {};
  for (const event of events)
    for (const { id, projections } of eventUtils.getAllPlayers(event)) {
      const held = (eventIds[id] === event.id && playerMarkets[id]) || [];
      if (!projections || (listedAt.get(held) ?? 0) > asked) continue;
      // A first list is stored as it is, so that rows that already show it don't render again.
      lists[id] = held.length ? keepEqual(withLaterPushes(projections, held, asked), held) : projections;
      eventsOfLists[id] = event.id;
      listedAt.set(lists[id], asked);
    }
  actions.updateStorePlayersProjections(lists, eventsOfLists);
}

const mergeLine = (lines: Projection[], pushed: Projection) => {
  const previous = lines.find((line) => isSameLine(line, pushed));
  const line = { ...pushed, currentValue: pushed.currentValue ?? previous?.currentValue ?? null };
  pushedAt.set(line, performance.now());
  return previous ? lines.map((held) => (held === previous ? line : held)) : [...lines, line];
};

/** Merges pushed lines into the lists of these events' players. Lines that aren't in the push stay. */
export function updatePlayerPropsStoreWithNewMarkets(
  news: readonly PlayerMarket[],
  eventsInProgress?: readonly string[],
) {
  const { playerMarkets, eventIds, actions } = usePlayerPropsStore.getState();
  const lists: Record<string, Projection[]> = {};
  for (const { playerId, markets } of news) {
    const isOfAnother = eventIds[playerId] && eventsInProgress && !eventsInProgress.includes(eventIds[playerId]);
    if (!markets || isOfAnother) continue;
    const held = playerMarkets[playerId] ?? [];
    lists[playerId] = markets.reduce(mergeLine, held);
    listedAt.set(lists[playerId], listedAt.get(held) ?? 0);
  }
  if (Object.keys(lists).length) actions.updateStorePlayersProjections(lists);
}
