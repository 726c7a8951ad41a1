import { useMemo } from "react";
import type { League } from "../../../foundation/graphql/enumerations";
import { isUFC } from "../../../sports/fantasy/leagues";
import {
  UpcomingEventsConditionalWithPlayersDocument,
  type UpcomingEventsConditionalWithPlayersQuery,
} from "../../graphql/documents";
import { useReadOnDemand } from "../../lobby/useReadOnDemand";

/** A league's upcoming events, without their players but for fights. */
export function useEventsData(league: League) {
  const variables = useMemo(() => ({ league, withPlayers: isUFC(league) }), [league]);
  const { fetching, read, ...query } = useReadOnDemand(
    UpcomingEventsConditionalWithPlayersDocument,
    variables,
    ({ getUpcomingEventsV2 }: UpcomingEventsConditionalWithPlayersQuery) => getUpcomingEventsV2,
  );
  return { ...query, loading: fetching, execute: read };
}
