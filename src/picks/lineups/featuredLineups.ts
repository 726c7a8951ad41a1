import { useMemo } from "react";
import { productSetting } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { isEventAcceptingBets } from "../events/events";
import type { SharedEntryInfoFragment } from "../graphql/documents";

type Entry = NonNullable<SharedEntryInfoFragment["entry"]>;

/** A shared entry whose lineup can be copied to the slip. */
export type FeaturedLineup = SharedEntryInfoFragment & { entry: Entry & { picks: NonNullable<Entry["picks"]> } };

type SharedEntries = readonly SharedEntryInfoFragment[] | null | undefined;

const hasPicks = (shared: SharedEntryInfoFragment): shared is FeaturedLineup => !!shared.entry?.picks?.length;

const getCreationTime = ({ entry }: FeaturedLineup) => new Date(entry.createdDate ?? "").getTime();

/** Returns each user's latest lineup, at the position of their first. Omits users whose latest has too many picks. */
export function findLatestLineups(shared: SharedEntries, maxPicks: number): FeaturedLineup[] {
  const latest = new Map<string, FeaturedLineup>();
  for (const lineup of shared?.filter(hasPicks) ?? []) {
    const user = lineup.entry.userId ?? `unknown user of ${lineup.id}`;
    const latestOfUser = latest.get(user);
    if (!latestOfUser || getCreationTime(lineup) > getCreationTime(latestOfUser)) latest.set(user, lineup);
  }
  return [...latest.values()].filter(({ entry }) => entry.picks.length <= maxPicks);
}

/** Whether at least one pick can still be played. */
export const isLineupValid = ({ entry }: FeaturedLineup) =>
  entry.picks.some(({ eventStatus }) => isEventAcceptingBets({ status: eventStatus }));

/** Returns the index of a random playable lineup, or -1. */
export function findValidLineupIndex(lineups: readonly FeaturedLineup[]) {
  const playable = lineups.filter(isLineupValid);
  const chosen = playable[Math.floor(Math.random() * playable.length)];
  return chosen ? lineups.indexOf(chosen) : -1;
}

const typesShownFirst = ["BOOSTED", "SPECIAL"];
const getRank = ({ projection }: FeaturedLineup["entry"]["picks"][number]) =>
  typesShownFirst.includes(projection.type) ? typesShownFirst.indexOf(projection.type) : typesShownFirst.length;

/** Orders the picks for a card: boosted first, then special, then all others. */
export const sortPicksByProjectionType = ({ entry }: FeaturedLineup) =>
  [...entry.picks].sort((one, other) => getRank(one) - getRank(other));

const DEFAULT_MAX_PICKS = 4;

/** Returns the latest lineups with at most as many picks as the jurisdiction's settings allow. */
export function useLatestLineups(shared: SharedEntries) {
  const maxPicks = useJurisdictionStore(productSetting("Featured Lineups", "max_picks_in_featured_lineup"));
  return useMemo(() => findLatestLineups(shared, Number(maxPicks || DEFAULT_MAX_PICKS)), [shared, maxPicks]);
}
