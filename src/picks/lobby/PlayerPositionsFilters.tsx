import { useEffect } from "react";
import { getPositionFilters } from "../leagues/offeredLeagues";
import { useGetOrderedLeagues } from "../leagues/useOrderedLeagues";
import { usePlayerFiltersStore } from "../players/playerFilters";
import { FilterChips } from "./FilterChips";

/** The positions of a league's players. Without a choice it takes the first. */
export function PlayerPositionsFilters({ league }: { league: string }) {
  const { leagues } = useGetOrderedLeagues();
  const chosen = usePlayerFiltersStore((state) => state.playerPositionFilter);
  const { setPlayerPositionFilter } = usePlayerFiltersStore((state) => state.actions);
  const positions = getPositionFilters(league, leagues) ?? [];

  const choose = (index: number) => {
    const { position, positionDescription } = positions[index];
    setPlayerPositionFilter(position ?? "", positionDescription ?? "");
  };
  const isUndecided = chosen === undefined && positions.length > 0;
  useEffect(() => {
    if (isUndecided) choose(0);
  });

  return (
    <FilterChips
      chips={positions.map(({ position, label }) => ({ key: position ?? "", label: label ?? "" }))}
      chosen={chosen}
      onChoose={choose}
      testIDOf={() => "chipButton"}
    />
  );
}
