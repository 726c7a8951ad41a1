import { useCallback, useMemo } from "react";
import type { RequestPolicy, UseQueryArgs } from "urql";
import { useAllLeaguesUpcomingEventsQuery, useGetAllLeaguesConfigsQuery } from "../../foundation/graphql/documents";
import { useSource } from "../../foundation/source";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { useLeagueConfigsStore } from "./leagueConfigs";
import { getActiveLeaguesForJurisdiction, orderLeagues, sortLeaguesByEvents } from "./offeredLeagues";

type Options = Pick<UseQueryArgs, "pause" | "requestPolicy">;

export function useLeaguesConfigs({ pause = false, requestPolicy = "cache-first" }: Options = {}) {
  const isSomeoneHere = useSource(user, ({ session, guest }) => !!session?.access_token || guest);
  return useGetAllLeaguesConfigsQuery({ requestPolicy, pause: pause || !isSomeoneHere });
}

/** The leagues on offer where the user is, in the operators' order. Until somebody answers they are those of last time. */
export function useGetOrderedLeagues(pause = false) {
  const [{ data, fetching }, refetchLeagues] = useLeaguesConfigs({ pause });
  const lastKnown = useLeagueConfigsStore((state) => state.leagueConfigs);
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const configs = data?.getLeagueConfigs ?? lastKnown;
  const leagues = useMemo(
    () => orderLeagues(getActiveLeaguesForJurisdiction(configs, jurisdiction)),
    [configs, jurisdiction],
  );
  return { fetching, leagues, refetchLeagues };
}

/** The same leagues with the number of their upcoming events, those without any last. */
export function useGetOrderedLeaguesByEvents(pause = true, requestPolicy: RequestPolicy = "cache-and-network") {
  const [{ data }, refetchEvents] = useAllLeaguesUpcomingEventsQuery({ pause, requestPolicy });
  const { fetching, leagues, refetchLeagues } = useGetOrderedLeagues(pause);
  const events = data?.getUpcomingEventsV2;
  const sortedLeagues = useMemo(() => sortLeaguesByEvents(leagues, events), [leagues, events]);
  const refetch = useCallback(() => {
    refetchEvents({ requestPolicy });
    refetchLeagues({ requestPolicy });
  }, [refetchEvents, refetchLeagues, requestPolicy]);
  return { sortedLeagues, isSorting: !events, fetching, refetch };
}
