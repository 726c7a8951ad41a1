import { useMemo } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import type { ConfiguredLeague } from "../../session/state/stateConfiguration";
import { useConfiguredLeagues } from "../events/featuredLeagues";
import { type SbkLeague, useAllLeagues } from "../markets/catalogue";

/** The id of the item for all live games. */
export const LIVE = "live";

type Item = Pick<ConfiguredLeague, "id" | "label"> & { banner?: ConfiguredLeague["banner"]; eventsCount: number };

/** Returns the live games if there are any, then the leagues with games, then the others. */
export function sortLeagues(configured: readonly ConfiguredLeague[], known: readonly SbkLeague[]): Item[] {
  const findLeague = (id: string) => known.find((league) => league.id === id);
  const leagues = configured.map((league) => ({ ...league, eventsCount: findLeague(league.id)?.event_count ?? 0 }));
  const live = configured.reduce((sum, { id }) => sum + (findLeague(id)?.live_event_count ?? 0), 0);
  return [
    ...(live ? [{ id: LIVE, label: "", eventsCount: live }] : []),
    ...leagues.filter(({ eventsCount }) => eventsCount),
    ...leagues.filter(({ eventsCount }) => !eventsCount),
  ];
}

const none: SbkLeague[] = [];
/** Keeps the line's height until the number of games is known. */
const UNKNOWN = " ";

export function useSortedAllLeaguesWithEventCount() {
  const { t } = useTranslation("sports_events");
  const { t: common } = useTranslation("common");
  const configured = useConfiguredLeagues();
  const { data, isLoading, refetch } = useAllLeagues();
  const items = useMemo(
    () =>
      sortLeagues(configured, data ?? none).map((item) => ({
        ...item,
        label: item.id === LIVE ? common("live") : item.label,
        subLabel: data ? t("game", { count: item.eventsCount }) : UNKNOWN,
      })),
    [configured, data, t, common],
  );
  const hasGames = !data || items.some(({ eventsCount }) => eventsCount > 0);
  return { items, hasGames, isLoading, refetch };
}
