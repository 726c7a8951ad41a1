import { League } from "../../../foundation/graphql/enumerations";
import { isUFC, nflFullSeason } from "../../../sports/fantasy/leagues";
import type { EventV2 } from "../../events/events";
import type { LeagueItem } from "./leagueItems";

export type SectionKey = "GAMES" | "PLAYERS" | "PROJECTIONS";
type SectionLabels = Partial<Record<SectionKey, { label: string }>>;

export const TABS_NAMES = ["PickemSport-GAMES", "PickemSport-PLAYERS", "PickemSport-PROJECTIONS"] as const;
export type TabName = (typeof TABS_NAMES)[number];

/** The order of the tabs where a state's configuration has none of its own. */
export const DEFAULT_SECTIONS_ORDER: readonly { key: string }[] = [
  { key: "GAMES" },
  { key: "PLAYERS" },
  { key: "PROJECTIONS" },
];

const usualLabels: Record<SectionKey, string> = { GAMES: "Games", PLAYERS: "Players", PROJECTIONS: "Projections" };

const ownLabels: Partial<Record<string, Partial<typeof usualLabels>>> = {
  [League.Ufc]: { GAMES: "Fights", PLAYERS: "Fighters" },
  [League.Pga]: { GAMES: "Events", PLAYERS: "Golfers" },
};

/** The tabs that a league offers. */
function getSectionsByLeague({ id }: LeagueItem, hidesGames: boolean): SectionLabels {
  const labels = { ...usualLabels, ...ownLabels[id] };
  return {
    ...(hidesGames || nflFullSeason(id) ? {} : { GAMES: { label: labels.GAMES } }),
    PLAYERS: { label: labels.PLAYERS },
    PROJECTIONS: { label: labels.PROJECTIONS },
  };
}

const isSectionOf = (sections: SectionLabels, key: string): key is SectionKey => key in sections;

/** Which tabs the page shows, and whether one event stands above them. */
export function sectionsUtilsData(
  sortedEvents: readonly EventV2[],
  sectionsOrder: readonly { key: string }[],
  selectedLeague: LeagueItem | undefined,
) {
  const isUfcEventPageEnabled =
    isUFC(selectedLeague?.id) && sortedEvents.some(({ headerImage, venueDetails }) => headerImage && venueDetails);
  const [onlyEvent] = sortedEvents.length === 1 ? sortedEvents : [];
  const eventPageEnabled = onlyEvent ? !!onlyEvent.dedicated : isUfcEventPageEnabled;
  const hasHeader = (onlyEvent && eventPageEnabled) || isUfcEventPageEnabled;
  const allSectionsByLeague = selectedLeague
    ? getSectionsByLeague(selectedLeague, eventPageEnabled && !isUfcEventPageEnabled)
    : {};
  return {
    isUfcEventPageEnabled,
    eventPageEnabled,
    firstEvent: (hasHeader && sortedEvents[0]) || null,
    allSectionsByLeague,
    sections: sectionsOrder.map(({ key }) => key).filter((key) => isSectionOf(allSectionsByLeague, key)),
  };
}
