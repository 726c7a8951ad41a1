import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useMemo } from "react";
import { ChipBar } from "../../design/inputs/ChipBar";
import { ChipButton } from "../../design/inputs/ChipButton";
import { useLastKnown } from "../../foundation/graphql/queries";
import { useEventsInfoQuery } from "../graphql/documents";
import { getPositionFilters } from "../leagues/offeredLeagues";
import { useGetOrderedLeagues } from "../leagues/useOrderedLeagues";
import { listProjections, usePlayerFiltersStore } from "../players/playerFilters";
import { useStableIds } from "../projections/useStableIds";
import { useGQLRequestPolicy } from "./useLazyQuery";

/** Filters a league's players by position. Selects the first one by default. */
export function PlayerPositionsFilters({ league }: { league: string }) {
  const { leagues } = useGetOrderedLeagues();
  const selected = usePlayerFiltersStore((state) => state.playerPositionFilter);
  const { setPlayerPositionFilter } = usePlayerFiltersStore((state) => state.actions);
  const positions = getPositionFilters(league, leagues) ?? [];

  const select = (index: number) => {
    const { position, positionDescription } = positions[index];
    setPlayerPositionFilter(position ?? "", positionDescription ?? "");
  };
  const needsDefault = selected === undefined && positions.length > 0;
  // Runs after every render, but only selects until there is a selection.
  useEffect(() => {
    if (needsDefault) select(0);
  });

  return (
    <FilterChips
      chips={positions.map(({ position, label }) => ({ key: position ?? "", label: label ?? "" }))}
      selected={selected}
      onSelect={select}
      getTestID={() => "chipButton"}
    />
  );
}

/** Filters a league's players by statistic. Selects the first one if the earlier selection isn't available. */
export function PlayerProjectionsFilters({ events }: { events: readonly { id: string }[] }) {
  const ids = useStableIds(events.map(({ id }) => id));
  const requestPolicy = useGQLRequestPolicy("cache-and-network");
  const [{ data }, execute] = useEventsInfoQuery({ variables: { ids }, pause: true });
  useFocusEffect(useCallback(() => execute({ requestPolicy }), [execute, requestPolicy]));

  const eventsWithPlayers = useLastKnown(data?.getEventsByIdsV2);
  const projections = useMemo(() => listProjections(eventsWithPlayers), [eventsWithPlayers]);
  const selected = usePlayerFiltersStore((state) => state.playerProjectionFilter);
  const { setPlayerProjectionFilter } = usePlayerFiltersStore((state) => state.actions);
  const select = (index: number) => {
    const { key, label } = projections[index];
    setPlayerProjectionFilter(key ?? "", label ?? "");
  };
  const needsDefault = projections.length > 0 && !projections.some(({ key }) => key === selected);
  // Runs after every render, but only selects until there is a valid selection.
  useEffect(() => {
    if (needsDefault) select(0);
  });

  if (!projections.length) return null;
  return (
    <FilterChips
      chips={projections.map(({ key, label }) => ({ key: key ?? "", label: label ?? "" }))}
      selected={selected}
      onSelect={select}
      getTestID={({ key }) => `projectionsChipButton-${key}`}
    />
  );
}

type Chip = { key: string; label: string };

type Props = {
  chips: readonly Chip[];
  selected: string | undefined;
  onSelect: (index: number) => void;
  getTestID: (chip: Chip) => string;
};

export const FilterChips = ({ chips, selected, onSelect, getTestID }: Props) => (
  <ChipBar items={chips} idOf={({ key }) => key} onChoose={(chip) => onSelect(chips.indexOf(chip))}>
    {(chip, choose) => (
      <ChipButton label={chip.label} active={chip.key === selected} onPress={choose} testID={getTestID(chip)} />
    )}
  </ChipBar>
);
