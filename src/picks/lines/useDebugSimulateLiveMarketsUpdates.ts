import { useEffect } from "react";
import type { Projection } from "../events/events";
import { usePlayerPropsStore } from "./playerProps";

const PERIOD = 5000;

/** So many different places in a list, or all it has. */
function drawPlaces(wanted: number, length: number) {
  const places = new Set<number>();
  while (places.size < Math.min(wanted, length)) places.add(Math.floor(Math.random() * length));
  return places;
}

const drawValue = () => Math.round(Math.random() * 100) + 0.5;

/** Two lines change between open and suspended, and up to three others get new values. */
function shake(lines: readonly Projection[]): Projection[] {
  const moved = drawPlaces(3, lines.length);
  const switched = drawPlaces(2, lines.length);
  return lines.map((line, place) => {
    if (switched.has(place)) {
      return { ...line, marketStatus: line.marketStatus === "SUSPENDED" ? "OPENED" : "SUSPENDED" };
    }
    return moved.has(place) ? { ...line, currentValue: drawValue(), value: drawValue() } : line;
  });
}

/** For developers: a player's lines change every few seconds as in a running game. The slip doesn't hear of it. */
export function useDebugSimulateLiveMarketsUpdates(enabled: boolean, playerId: string) {
  const lines = usePlayerPropsStore(({ playerMarkets }) => playerMarkets[playerId]);
  const { updateStorePlayersProjections } = usePlayerPropsStore((state) => state.actions);
  useEffect(() => {
    if (!enabled || !lines) return;
    const timer = setInterval(() => updateStorePlayersProjections({ [playerId]: shake(lines) }), PERIOD);
    return () => clearInterval(timer);
  }, [enabled, playerId, lines, updateStorePlayersProjections]);
}
