import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { STATES } from "../../session/state/states";
import { isPGA, isUFC, nflFullSeason } from "../../sports/fantasy/leagues";
import { type LeagueConfig, useLeagueConfigsStore } from "./leagueConfigs";

export type LeagueWithEvents = { league: LeagueConfig; eventsCount: number };

/** The service's symbol for every place that isn't one of the states. */
const ELSEWHERE = "UNKNOWN";
const isState = (code: string) => STATES.some(({ value }) => value === code);

/** Returns the leagues that are enabled and available in a state. */
export function getActiveLeaguesForJurisdiction(
  leagueConfigs: readonly LeagueConfig[] | null | undefined,
  jurisdiction: string | undefined,
): LeagueConfig[] {
  if (!leagueConfigs || !jurisdiction) return [];
  const isHere = ({ symbol }: { symbol: string }) =>
    symbol === jurisdiction || (symbol === ELSEWHERE && !isState(jurisdiction));
  return leagueConfigs.filter(({ enabled, jurisdictions }) => enabled && jurisdictions?.some(isHere));
}

/** Returns the codes of the leagues available to the user, or undefined before they have loaded. */
export function getOfferedLeagues() {
  const { leagueConfigs } = useLeagueConfigsStore.getState();
  const { jurisdiction } = useJurisdictionStore.getState();
  if (!leagueConfigs.length || !jurisdiction) return undefined;
  return getActiveLeaguesForJurisdiction(leagueConfigs, jurisdiction).map(({ league }) => league);
}

export const orderLeagues = (leagues: readonly LeagueConfig[]) =>
  [...leagues].sort((one, other) => (one.order ?? 0) - (other.order ?? 0));

/** Puts leagues without upcoming events last, except full seasons, which need none. */
export function sortLeaguesByEvents(
  leagues: readonly LeagueConfig[],
  events: readonly { league: string }[] | null | undefined,
): LeagueWithEvents[] {
  const counted = leagues.map((league) => ({
    league,
    eventsCount: events?.filter((event) => event.league === league.league).length ?? 0,
  }));
  if (!events) return counted;
  const isPlaying = ({ league, eventsCount }: LeagueWithEvents) => eventsCount > 0 || nflFullSeason(league.league);
  return [...counted.filter(isPlaying), ...counted.filter((league) => !isPlaying(league))];
}

/** Returns the position filters of a league, in display order. */
export const getPositionFilters = (league: string | null | undefined, leagueConfigs: readonly LeagueConfig[]) =>
  leagueConfigs.find((config) => config.league === league)?.positionFilters ?? undefined;

export const leagueHasPositions = (league: string) => !isPGA(league) && !isUFC(league);
