import { useMemo } from "react";
import { productText } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { isEventAcceptingBets } from "../events/events";
import type { SharedEntryInfoFragment } from "../graphql/documents";

type Entry = NonNullable<SharedEntryInfoFragment["entry"]>;

/** An entry that somebody has shared, and that others can take over whole. */
export type FeaturedLineup = SharedEntryInfoFragment & { entry: Entry & { picks: NonNullable<Entry["picks"]> } };

export type SharedEntries = readonly SharedEntryInfoFragment[] | null | undefined;

const hasPicks = (shared: SharedEntryInfoFragment): shared is FeaturedLineup => !!shared.entry?.picks?.length;

const timeOf = ({ entry }: FeaturedLineup) => new Date(entry.createdDate ?? "").getTime();

/** Each user's latest lineup, in the place of his first. Who has too many picks in it has none. */
export function findLatestLineups(shared: SharedEntries, maxPicks: number): FeaturedLineup[] {
  const latest = new Map<string | null, FeaturedLineup>();
  for (const lineup of shared?.filter(hasPicks) ?? []) {
    const held = latest.get(lineup.entry.userId);
    if (!held || timeOf(lineup) > timeOf(held)) latest.set(lineup.entry.userId, lineup);
  }
  return [...latest.values()].filter(({ entry }) => entry.picks.length <= maxPicks);
}

/** Whether something of the lineup can still be played. */
export const isLineupValid = ({ entry }: FeaturedLineup) =>
  entry.picks.some(({ eventStatus }) => isEventAcceptingBets({ status: eventStatus }));

/** The place of one of the playable lineups, drawn at random; -1 without any. */
export function findValidLineupIndex(lineups: readonly FeaturedLineup[]) {
  const playable = lineups.filter(isLineupValid);
  const drawn = playable[Math.floor(Math.random() * playable.length)];
  return drawn ? lineups.indexOf(drawn) : -1;
}

const firstTypes = ["BOOSTED", "SPECIAL"];
const rankOf = ({ projection }: FeaturedLineup["entry"]["picks"][number]) =>
  firstTypes.includes(projection.type) ? firstTypes.indexOf(projection.type) : firstTypes.length;

/** The picks as a card shows them. */
export const sortPicksByProjectionType = ({ entry }: FeaturedLineup) =>
  [...entry.picks].sort((one, other) => rankOf(one) - rankOf(other));

const DEFAULT_MAX_PICKS = 4;

/** The lineups to show, as long as the state allows. */
export function useLatestLineups(shared: SharedEntries) {
  const maxPicks = useJurisdictionStore(productText("Featured Lineups", "max_picks_in_featured_lineup"));
  return useMemo(() => findLatestLineups(shared, Number(maxPicks || DEFAULT_MAX_PICKS)), [shared, maxPicks]);
}
