import { create } from "zustand";
import { logger } from "../../foundation/logging/logger";
import { useLiveState } from "../../foundation/stores/useLiveState";
import type { Projection } from "../events/events";

export type PlayerLines = {
  /** All lines of every player seen so far, including suspended ones. */
  playerMarkets: Readonly<Record<string, Projection[]>>;
  /** The event that each player's list belongs to. A player can have two events on one day. */
  eventIds: Readonly<Record<string, string>>;
};

/**
 * Both records are mutated in place: copying them twenty times a second on a busy evening makes scrolling stutter. So
 * select single entries, not the records.
 */
type PlayerProps = { [Records in keyof PlayerLines]: Record<string, PlayerLines[Records][string]> } & {
  actions: {
    updateStorePlayerProjections: (playerId: string, projections: Projection[]) => void;
    /** Replaces the lists of these players. `eventIds` stay as they are if omitted. */
    updateStorePlayersProjections: (lists: PlayerLines["playerMarkets"], eventIds?: PlayerLines["eventIds"]) => void;
    /** For developers. "others" leaves the first line open. */
    _debugSuspendPlayerMarkets: (playerId: string, scope: "all" | "others") => void;
    _debugEnableCurrentValues: (playerId: string) => void;
  };
};

/** The newest lines of every player. Only `receiveLines` and the slip's refresh write to it. */
export const usePlayerPropsStore = create<PlayerProps>((set, get) => {
  const changeLines = (playerId: string, change: (line: Projection, index: number) => Projection) => {
    const lines = get().playerMarkets[playerId];
    if (lines) get().actions.updateStorePlayerProjections(playerId, lines.map(change));
    else logger.debug(`No player markets found for ${playerId}`);
  };
  return {
    playerMarkets: {},
    eventIds: {},
    actions: {
      updateStorePlayerProjections: (playerId, projections) =>
        get().actions.updateStorePlayersProjections({ [playerId]: projections }),
      updateStorePlayersProjections(lists, events) {
        Object.assign(get().playerMarkets, lists);
        Object.assign(get().eventIds, events);
        set({});
      },
      _debugSuspendPlayerMarkets: (playerId, scope) =>
        changeLines(playerId, (line, index) =>
          scope === "all" || index > 0 ? { ...line, marketStatus: "SUSPENDED" } : line,
        ),
      _debugEnableCurrentValues: (playerId) =>
        changeLines(playerId, (line) => ({ ...line, currentValue: (line.value ?? 0) / 2 })),
    },
  };
});

/** A player's lines as they came with an event, used while the store holds another event's. */
type LinesOfEvent = { eventId: string; projections: Projection[] | null | undefined };

const none: Projection[] = [];

export const allPlayerPropsSelector =
  (playerId: string, linesOfEvent?: LinesOfEvent) =>
  ({ playerMarkets, eventIds }: PlayerLines): Projection[] => {
    const isForOtherEvent = linesOfEvent && eventIds[playerId] !== linesOfEvent.eventId;
    return (isForOtherEvent ? linesOfEvent.projections : playerMarkets[playerId]) ?? none;
  };

const openLines = new WeakMap<Projection[], Projection[]>();

/** Returns the lines that can be picked. The result is memoised, so the same input returns the same array. */
export function getOpenLines(lines: Projection[]) {
  const open = openLines.get(lines) ?? lines.filter(({ marketStatus }) => marketStatus === "OPENED");
  openLines.set(lines, open);
  return open;
}

/** Selects the lines that can be picked. Returns the same array until one of the player's lines changes. */
export const playerPropsSelector = (playerId: string, linesOfEvent?: LinesOfEvent) => (state: PlayerLines) =>
  getOpenLines(allPlayerPropsSelector(playerId, linesOfEvent)(state));

export const areAllSuspended = (lines: readonly Projection[]) =>
  lines.length > 0 && lines.every(({ marketStatus }) => marketStatus === "SUSPENDED");

/** Subscribes a row or tile to its lines without disturbing a scrolling list. */
export const usePlayerLines = <Picked>(select: (state: PlayerLines) => Picked) =>
  useLiveState(usePlayerPropsStore, select);
