import { useMemo, useState } from "react";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";
import type { ValueGroup } from "../PlayerTilePickButtons";

const effectiveValue = ({ value, nonRegularValue }: Projection) => nonRegularValue || value || 0;

/** Groups a statistic's lines by value. The section of special lines contains only those. */
function groupByValue(lines: readonly Projection[], key: string | undefined, section: ProjectionType) {
  const groups: ValueGroup[] = [];
  const wanted = lines.filter(
    (line) => line.key === key && (section !== ProjectionType.Special || line.type === section),
  );
  for (const line of wanted.sort((one, other) => effectiveValue(one) - effectiveValue(other))) {
    const last = groups.at(-1);
    if (last?.value === effectiveValue(line)) last.projections.push(line);
    else groups.push({ value: effectiveValue(line), projections: [line] });
  }
  return groups;
}

type Options = {
  /** The lines that can be picked. */
  playerProjections: readonly Projection[];
  allProjections: readonly Projection[];
  statistic: string | undefined;
  section: ProjectionType;
};

/** Returns the line that a tile shows, and functions that switch to the statistic's other lines. */
export function useShownProjection({ playerProjections, allProjections, statistic, section }: Options) {
  const groups = useMemo(() => {
    const open = groupByValue(playerProjections, statistic, section);
    // A suspended statistic stays in the grid.
    return open.length ? open : groupByValue(allProjections, statistic, section);
  }, [playerProjections, allProjections, statistic, section]);

  const [chosen, setChosen] = useState(() => ({
    group: Math.max(
      0,
      groups.findIndex(({ projections }) => projections.some(({ type }) => type === section)),
    ),
    swap: 0,
  }));
  // The selected line may have been removed.
  const index = Math.min(chosen.group, groups.length - 1);
  const group = groups[index];
  return {
    group,
    projection: group?.projections[chosen.swap] ?? group?.projections[0],
    hasNextProjection: index < groups.length - 1,
    hasPreviousProjection: index > 0,
    handleToggleProjection: (direction: "prev" | "next") =>
      setChosen({ group: index + (direction === "next" ? 1 : -1), swap: 0 }),
    swapProjection: () => setChosen({ group: index, swap: (chosen.swap + 1) % (group?.projections.length ?? 1) }),
  };
}
