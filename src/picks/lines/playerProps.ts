import { create } from "zustand";
import { logger } from "../../foundation/logging/logger";
import { useLiveState } from "../../foundation/stores/useLiveState";
import type { Projection } from "../events/events";

export type PlayerLines = {
  /** What every player seen so far is offered with, suspended lines too. */
  playerMarkets: Readonly<Record<string, Projection[]>>;
  /** The event of each player's list. A player may have two on one day. */
  eventIds: Readonly<Record<string, string>>;
};

/** Both are changed in place: twenty copies a second of a busy evening's players hold up a scrolling list. Select entries. */
type PlayerProps = { [Records in keyof PlayerLines]: Record<string, PlayerLines[Records][string]> } & {
  actions: {
    updateStorePlayerProjections: (playerId: string, projections: Projection[]) => void;
    /** Replaces the lists of these players. Without their events the former ones stand. */
    updateStorePlayersProjections: (lists: PlayerLines["playerMarkets"], eventIds?: PlayerLines["eventIds"]) => void;
    /** For developers. Anything but "all" leaves the first line open. */
    _debugSuspendPlayerMarkets: (playerId: string, scope: "all" | "others") => void;
    _debugEnableCurrentValues: (playerId: string) => void;
  };
};

/** The newest lines of every player. They enter by `receiveLines` alone. */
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

/** A player's lines as they came with an event. They count while the store holds those of another event. */
type OwnLines = { eventId: string; projections: Projection[] | null | undefined };

const none: Projection[] = [];

export const allPlayerPropsSelector =
  (playerId: string, own?: OwnLines) =>
  ({ playerMarkets, eventIds }: PlayerLines): Projection[] => {
    const isOfAnother = own && eventIds[playerId] !== own.eventId;
    return (isOfAnother ? own.projections : playerMarkets[playerId]) ?? none;
  };

const openLines = new WeakMap<Projection[], Projection[]>();

/** The open ones of a player's lines: the same list for the same lines. */
export function getOpenLines(lines: Projection[]) {
  const open = openLines.get(lines) ?? lines.filter(({ marketStatus }) => marketStatus === "OPENED");
  openLines.set(lines, open);
  return open;
}

/** Only the open ones. It gives the same list until one of the player's lines changes. */
export const playerPropsSelector = (playerId: string, own?: OwnLines) => (state: PlayerLines) =>
  getOpenLines(allPlayerPropsSelector(playerId, own)(state));

/** Whether nothing of what a player is offered with can be picked at the moment. */
export const areAllSuspended = (lines: readonly Projection[]) =>
  lines.length > 0 && lines.every(({ marketStatus }) => marketStatus === "SUSPENDED");

/** What a row or tile shows of the lines, drawn so that a scrolling list stays smooth. */
export const usePlayerLines = <Picked>(select: (state: PlayerLines) => Picked) =>
  useLiveState(usePlayerPropsStore, select);
