import { useEffect } from "react";
import type { Projection } from "../events/events";
import { usePlayerPropsStore } from "./playerProps";

const UPDATE_INTERVAL_MS = 5000;

/** Returns `count` different random indexes of an array with this length, or all if it is shorter. */
function getRandomIndexes(count: number, length: number) {
  const indexes = new Set<number>();
  while (indexes.size < Math.min(count, length)) indexes.add(Math.floor(Math.random() * length));
  return indexes;
}

const getRandomValue = () => Math.round(Math.random() * 100) + 0.5;

/** Toggles two projections between open and suspended, and gives up to three others new values. */
function changeRandomly(projections: readonly Projection[]): Projection[] {
  const revaluedIndexes = getRandomIndexes(3, projections.length);
  const toggledIndexes = getRandomIndexes(2, projections.length);
  return projections.map((projection, index) => {
    if (toggledIndexes.has(index)) {
      return { ...projection, marketStatus: projection.marketStatus === "SUSPENDED" ? "OPENED" : "SUSPENDED" };
    }
    if (revaluedIndexes.has(index)) return { ...projection, currentValue: getRandomValue(), value: getRandomValue() };
    return projection;
  });
}

/** For developers: changes a player's projections every few seconds, as in a live game. The slip isn't updated. */
export function useDebugSimulateLiveMarketsUpdates(enabled: boolean, playerId: string) {
  const projections = usePlayerPropsStore(({ playerMarkets }) => playerMarkets[playerId]);
  const { updateStorePlayersProjections } = usePlayerPropsStore((state) => state.actions);
  useEffect(() => {
    if (!enabled || !projections) return;
    const timer = setInterval(
      () => updateStorePlayersProjections({ [playerId]: changeRandomly(projections) }),
      UPDATE_INTERVAL_MS,
    );
    return () => clearInterval(timer);
  }, [enabled, playerId, projections, updateStorePlayersProjections]);
}
