import { ProjectionType } from "../../../foundation/graphql/enumerations";
import type { LobbyPlayer } from "../../events/players";
import type { Section } from "./playersUtils";

/** A player of the list with his place in it, over all sections. */
export type Placed = { player: LobbyPlayer; place: number };

export type ListItem =
  | { kind: "title"; key: string; section: Section }
  | { kind: "row"; key: string; placed: Placed }
  | { kind: "tiles"; key: string; section: Section; placed: Placed[] };

const hasTitle = (section: Section, sections: readonly Section[]) =>
  sections.length > 1 || section.projectionType !== ProjectionType.Regular;

/** Lays sections out as one list, in rows of one player or, with `columns`, of several tiles. */
export function listItems(sections: readonly Section[], players: readonly LobbyPlayer[], columns?: number): ListItem[] {
  const places = new Map(players.map((player, place) => [player, place]));
  return sections.flatMap((section) => {
    const placed = section.data.map((player) => ({ player, place: places.get(player) ?? 0 }));
    const title: ListItem = { kind: "title", key: section.projectionType, section };
    const rows: ListItem[] = columns
      ? placed
          .filter((_, index) => index % columns === 0)
          .map((_, row) => ({
            kind: "tiles",
            // Its place, not its players: when one goes, the others move up through the tiles that stand.
            key: `${section.projectionType}-${row}`,
            section,
            placed: placed.slice(row * columns, (row + 1) * columns),
          }))
      : placed.map((each) => ({
          kind: "row",
          key: `pickItem-${each.player.event?.id}-${each.player.id}`,
          placed: each,
        }));
    return hasTitle(section, sections) ? [title, ...rows] : rows;
  });
}
