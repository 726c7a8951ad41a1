import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { specialProjectionType } from "../../../sports/fantasy/projectionTypes";
import type { LobbyPlayer } from "../../events/players";
import { Filters } from "../../players/playerFilters";

export type ChosenFilter = {
  filterType: Filters;
  /** The key of the selected statistic. */
  projection?: string;
  projectionLabel?: string;
  positionDescription?: string;
};

export type Section = { title: string; data: LobbyPlayer[]; projectionType: ProjectionType };

const titles: Record<Exclude<ProjectionType, "REGULAR">, string> = {
  [ProjectionType.Special]: "Specials",
  [ProjectionType.Boosted]: "Multiplier Boosters",
  [ProjectionType.SuperBoosted]: "Super Boosted",
  [ProjectionType.MiniBoosted]: "Mini Boosted",
  [ProjectionType.Anchor]: "Anchor",
  [ProjectionType.FreePick]: "Free Pick",
  [ProjectionType.Edge_1]: "Edge 1",
  [ProjectionType.Edge_2]: "Edge 2",
};

/** The filter for all positions, which the title leaves out. */
const EVERY_POSITION = "All";

function getProjectionSectionLabel(type: ProjectionType, chosen: ChosenFilter) {
  if (type !== ProjectionType.Regular) return titles[type];
  const { filterType, positionDescription, projectionLabel } = chosen;
  const position = positionDescription === EVERY_POSITION ? "" : positionDescription;
  return `All ${(filterType === Filters.Position ? position : projectionLabel) ?? ""}`;
}

/**
 * Puts players with a special projection in separate sections. In the list by statistic, only the selected statistic's
 * projections count, and a player who also has a regular projection appears in both sections.
 */
function groupPlayersByProjections(players: readonly LobbyPlayer[], chosen: ChosenFilter): Section[] {
  const isByStatistic = chosen.filterType === Filters.Projection;
  const has = ({ projections }: LobbyPlayer, type: ProjectionType) =>
    !!projections?.some((each) => each.type === type && (!isByStatistic || each.key === chosen.projection));
  const typesOf = (player: LobbyPlayer) => {
    const special = specialProjectionType.filter((type) => has(player, type));
    const isRegularToo = isByStatistic && has(player, ProjectionType.Regular);
    return !special.length || isRegularToo ? [...special, ProjectionType.Regular] : special;
  };
  return [...specialProjectionType, ProjectionType.Regular]
    .map((projectionType) => ({
      title: getProjectionSectionLabel(projectionType, chosen),
      data: players.filter((player) => player.projections && typesOf(player).includes(projectionType)),
      projectionType,
    }))
    .filter(({ data }) => data.length > 0);
}

export const playersUtils = { getProjectionSectionLabel, groupPlayersByProjections };

/** A player with the index in the whole list, across sections. */
export type IndexedPlayer = { player: LobbyPlayer; index: number };

export type ListItem =
  | { kind: "title"; key: string; section: Section }
  | { kind: "row"; key: string; player: IndexedPlayer }
  | { kind: "tiles"; key: string; section: Section; players: IndexedPlayer[] };

const hasTitle = (section: Section, sections: readonly Section[]) =>
  sections.length > 1 || section.projectionType !== ProjectionType.Regular;

/** Flattens the sections to list items: one row for each player or, with `columns`, rows of tiles. */
export function listItems(sections: readonly Section[], players: readonly LobbyPlayer[], columns?: number): ListItem[] {
  const indexes = new Map(players.map((player, index) => [player, index]));
  return sections.flatMap((section) => {
    const indexed = section.data.map((player) => ({ player, index: indexes.get(player) ?? 0 }));
    const title: ListItem = { kind: "title", key: section.projectionType, section };
    const rows: ListItem[] = columns
      ? indexed
          .filter((_, index) => index % columns === 0)
          .map((_, row) => ({
            kind: "tiles",
            // Keyed by position and not by players: if one is removed, the others move up without remounting the tiles.
            key: `${section.projectionType}-${row}`,
            section,
            players: indexed.slice(row * columns, (row + 1) * columns),
          }))
      : indexed.map((each) => ({
          kind: "row",
          key: `pickItem-${each.player.event?.id}-${each.player.id}`,
          player: each,
        }));
    return hasTitle(section, sections) ? [title, ...rows] : rows;
  });
}
