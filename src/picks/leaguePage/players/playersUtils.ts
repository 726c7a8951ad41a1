import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { specialProjectionType } from "../../../sports/fantasy/projectionTypes";
import type { LobbyPlayer } from "../../events/players";
import { Filters } from "../../players/playerFilters";

/** What the user has chosen above the list. */
export type ChosenFilter = {
  filterType: Filters;
  /** The key of the chosen statistic, and its label. */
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

/** The position that stands for all of them says nothing. */
const EVERY_POSITION = "All";

function getProjectionSectionLabel(type: ProjectionType, chosen: ChosenFilter) {
  if (type !== ProjectionType.Regular) return titles[type];
  const { filterType, positionDescription, projectionLabel } = chosen;
  const position = positionDescription === EVERY_POSITION ? "" : positionDescription;
  return `All ${(filterType === Filters.Position ? position : projectionLabel) ?? ""}`;
}

/**
 * Players with a special projection stand apart. By statistic, only one of the chosen counts, and who also has a regular
 * one stands in both sections.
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
