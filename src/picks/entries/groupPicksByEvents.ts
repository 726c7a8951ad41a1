import type { League } from "../../foundation/graphql/enumerations";
import { type EdgeCombo, sortEntryPicksByTeamAndEdgeCombos } from "../slip/edgeCombos";
import type { DetailedPick } from "./knownEntries";

type EventSection = { eventId: string; league: League; data: DetailedPick[] };

/** An entry's picks by their events, in the order in which these first come up; within one, teams and combos together. */
export function groupPicksByEvents(
  picks: readonly DetailedPick[],
  edgeCombos: readonly EdgeCombo[] | null,
): EventSection[] {
  const sections = new Map<string, EventSection>();
  for (const pick of picks) {
    const { eventId, league } = pick;
    const section = sections.get(eventId) ?? { eventId, league, data: [] };
    section.data.push(pick);
    sections.set(eventId, section);
  }
  return [...sections.values()].map((section) => ({
    ...section,
    data: sortEntryPicksByTeamAndEdgeCombos(section.data, edgeCombos ?? []),
  }));
}
