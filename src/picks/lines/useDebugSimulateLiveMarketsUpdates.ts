import { useEffect } from "react";
import type { Projection } from "../events/events";
import { usePlayerPropsStore } from "./playerProps";

const PERIOD = 5000;

/** Draws different random indexes, at most `length`. */
function drawIndexes(wanted: number, length: number) {
  const indexes = new Set<number>();
  while (indexes.size < Math.min(wanted, length)) indexes.add(Math.floor(Math.random() * length));
  return indexes;
}

const drawValue = () => Math.round(Math.random() * 100) + 0.5;

/** Toggles two lines between open and suspended, and gives up to three others new values. */
function changeRandomly(lines: readonly Projection[]): Projection[] {
  const moved = drawIndexes(3, lines.length);
  const switched = drawIndexes(2, lines.length);
  return lines.map((line, index) => {
    if (switched.has(index)) {
      return { ...line, marketStatus: line.marketStatus === "SUSPENDED" ? "OPENED" : "SUSPENDED" };
    }
    return moved.has(index) ? { ...line, currentValue: drawValue(), value: drawValue() } : line;
  });
}

/** For developers: changes a player's lines every few seconds, as in a live game. The slip isn't updated. */
export function useDebugSimulateLiveMarketsUpdates(enabled: boolean, playerId: string) {
  const lines = usePlayerPropsStore(({ playerMarkets }) => playerMarkets[playerId]);
  const { updateStorePlayersProjections } = usePlayerPropsStore((state) => state.actions);
  useEffect(() => {
    if (!enabled || !lines) return;
    const timer = setInterval(() => updateStorePlayersProjections({ [playerId]: changeRandomly(lines) }), PERIOD);
    return () => clearInterval(timer);
  }, [enabled, playerId, lines, updateStorePlayersProjections]);
}
