import { useMemo, useState } from "react";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";
import type { ValueGroup } from "../PlayerTilePickButtons";

/** Returns the value to beat. In regular projections, `nonRegularValue` is null or 0. */
const getValue = ({ value, nonRegularValue }: Projection) => nonRegularValue || value || 0;

/**
 * Groups a statistic's projections by value, in ascending order. Tiles in the section of special projections show only those, and all
 * other tiles every type.
 */
function groupByValue(projections: readonly Projection[], statistic: string | undefined, section: ProjectionType) {
  const isInSection = ({ type }: Projection) => section !== ProjectionType.Special || type === section;
  const sorted = projections
    .filter((projection) => projection.key === statistic && isInSection(projection))
    .sort((one, other) => getValue(one) - getValue(other));
  const groups: ValueGroup[] = [];
  for (const projection of sorted) {
    const value = getValue(projection);
    const lastGroup = groups.at(-1);
    if (lastGroup?.value === value) lastGroup.projections.push(projection);
    else groups.push({ value, projections: [projection] });
  }
  return groups;
}

/** Returns the index of the first group with a projection of the section's type, or else of the first group. */
function findFirstGroupIndex(groups: readonly ValueGroup[], section: ProjectionType) {
  const index = groups.findIndex(({ projections }) => projections.some(({ type }) => type === section));
  return Math.max(0, index);
}

type Options = {
  /** The projections that can be picked. */
  playerProjections: readonly Projection[];
  allProjections: readonly Projection[];
  /** The key of the statistic that the tile shows. */
  statistic: string | undefined;
  section: ProjectionType;
};

/** Returns the projection that a tile shows, and functions that switch to the statistic's other projections. */
export function useShownProjection({ playerProjections, allProjections, statistic, section }: Options) {
  const groups = useMemo(() => {
    const openGroups = groupByValue(playerProjections, statistic, section);
    // If none is open, the tile shows a suspended one.
    return openGroups.length ? openGroups : groupByValue(allProjections, statistic, section);
  }, [playerProjections, allProjections, statistic, section]);

  const [selected, setSelected] = useState(() => ({
    groupIndex: findFirstGroupIndex(groups, section),
    projectionIndex: 0,
  }));
  // The selected group or projection may have been removed.
  const groupIndex = Math.min(selected.groupIndex, groups.length - 1);
  const group = groups[groupIndex];
  return {
    projection: group?.projections[selected.projectionIndex] ?? group?.projections[0],
    valueGroup: group,
    hasNextProjection: groupIndex < groups.length - 1,
    hasPreviousProjection: groupIndex > 0,
    /** Shows the statistic's next or previous value. */
    handleToggleProjection: (direction: "prev" | "next") =>
      setSelected({ groupIndex: groupIndex + (direction === "next" ? 1 : -1), projectionIndex: 0 }),
    /** Shows the next projection with the same value. */
    swapProjection: () =>
      setSelected({ groupIndex, projectionIndex: (selected.projectionIndex + 1) % (group?.projections.length ?? 1) }),
  };
}
