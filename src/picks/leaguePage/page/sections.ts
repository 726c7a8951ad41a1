import type { SelectionItem } from "../../../design/sheets/SelectionSheet";
import { League } from "../../../foundation/graphql/enumerations";
import { isUFC, nflFullSeason } from "../../../sports/fantasy/leagues";
import type { EventV2 } from "../../events/events";
import { getLeagueLabel } from "../../leagues/leagueConfigs";
import type { LeagueWithEvents } from "../../leagues/offeredLeagues";

/** A league in the page's selector. The id is the league's code. */
export type LeagueItem = Pick<SelectionItem, "id" | "label" | "imageUrl">;

/** Returns the leagues with upcoming events, and full seasons, which need none. */
export const listLeagues = (leagues: readonly LeagueWithEvents[]): LeagueItem[] =>
  leagues
    .filter(({ league: config, eventsCount }) => eventsCount > 0 || nflFullSeason(config.league))
    .map(({ league: config }) => ({
      id: config.league ?? "",
      label: getLeagueLabel(config),
      imageUrl: config.icon || undefined,
    }));

export type SectionKey = "GAMES" | "PLAYERS" | "PROJECTIONS";
type SectionLabels = Partial<Record<SectionKey, { label: string }>>;

export const TABS_NAMES = ["PickemSport-GAMES", "PickemSport-PLAYERS", "PickemSport-PROJECTIONS"] as const;
export type TabName = (typeof TABS_NAMES)[number];

export const DEFAULT_SECTIONS_ORDER: readonly { key: string }[] = [
  { key: "GAMES" },
  { key: "PLAYERS" },
  { key: "PROJECTIONS" },
];

const defaultLabels: Record<SectionKey, string> = { GAMES: "Games", PLAYERS: "Players", PROJECTIONS: "Projections" };

const leagueLabels: Partial<Record<string, Partial<typeof defaultLabels>>> = {
  [League.Ufc]: { GAMES: "Fights", PLAYERS: "Fighters" },
  [League.Pga]: { GAMES: "Events", PLAYERS: "Golfers" },
};

function getSectionsByLeague({ id }: LeagueItem, { hasGames }: { hasGames: boolean }): SectionLabels {
  const labels = { ...defaultLabels, ...leagueLabels[id] };
  return {
    ...(hasGames && !nflFullSeason(id) ? { GAMES: { label: labels.GAMES } } : {}),
    PLAYERS: { label: labels.PLAYERS },
    PROJECTIONS: { label: labels.PROJECTIONS },
  };
}

const isSectionOf = (sections: SectionLabels, key: string): key is SectionKey => key in sections;

/**
 * Returns the page's tabs, and the event whose header is above them, if any. A league has a header if its only event is
 * dedicated, or if one of its UFC events has a picture and a venue.
 */
export function sectionsUtilsData(
  sortedEvents: readonly EventV2[],
  sectionsOrder: readonly { key: string }[],
  selectedLeague: LeagueItem | undefined,
) {
  const isUfcEventPageEnabled =
    isUFC(selectedLeague?.id) && sortedEvents.some(({ headerImage, venueDetails }) => headerImage && venueDetails);
  const isOnlyEventDedicated = sortedEvents.length === 1 && !!sortedEvents[0]?.dedicated;
  const hasHeader = isUfcEventPageEnabled || isOnlyEventDedicated;
  // A dedicated event's header replaces the tab with games. UFC's header is about the whole night, so the fights stay.
  const hasGames = isUfcEventPageEnabled || !isOnlyEventDedicated;
  const allSectionsByLeague = selectedLeague ? getSectionsByLeague(selectedLeague, { hasGames }) : {};
  return {
    isUfcEventPageEnabled,
    // Only for the choice of the first tab. `firstEvent` says whether there is a header.
    eventPageEnabled: sortedEvents.length === 1 ? isOnlyEventDedicated : isUfcEventPageEnabled,
    firstEvent: (hasHeader && sortedEvents[0]) || null,
    allSectionsByLeague,
    sections: sectionsOrder.map(({ key }) => key).filter((key) => isSectionOf(allSectionsByLeague, key)),
  };
}
