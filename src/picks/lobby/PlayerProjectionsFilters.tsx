import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useEffect, useMemo } from "react";
import { useLast } from "../../foundation/graphql/useLast";
import { useEventsInfoQuery } from "../graphql/documents";
import { useStableIds } from "../lines/useStableIds";
import { listProjections, usePlayerFiltersStore } from "../players/playerFilters";
import { FilterChips } from "./FilterChips";
import { useGQLRequestPolicy } from "./useGQLRequestPolicy";

/** The statistics of a league's players. One is always chosen: the first, where the last choice isn't among them. */
export function PlayerProjectionsFilters({ events }: { events: readonly { id: string }[] }) {
  const ids = useStableIds(events.map(({ id }) => id));
  const requestPolicy = useGQLRequestPolicy("cache-and-network");
  const [{ data }, read] = useEventsInfoQuery({ variables: { ids }, pause: true });
  useFocusEffect(useCallback(() => read({ requestPolicy }), [read, requestPolicy]));

  const known = useLast(data?.getEventsByIdsV2);
  const projections = useMemo(() => listProjections(known), [known]);
  const chosen = usePlayerFiltersStore((state) => state.playerProjectionFilter);
  const { setPlayerProjectionFilter } = usePlayerFiltersStore((state) => state.actions);
  const choose = (index: number) => {
    const { key, label } = projections[index];
    setPlayerProjectionFilter(key ?? "", label ?? "");
  };
  const isUndecided = projections.length > 0 && !projections.some(({ key }) => key === chosen);
  useEffect(() => {
    if (isUndecided) choose(0);
  });

  if (!projections.length) return null;
  return (
    <FilterChips
      chips={projections.map(({ key, label }) => ({ key: key ?? "", label: label ?? "" }))}
      chosen={chosen}
      onChoose={choose}
      testIDOf={({ key }) => `projectionsChipButton-${key}`}
    />
  );
}
