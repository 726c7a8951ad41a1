import { useMemo, useRef } from "react";
import { useSubscribeEachPublic, useSubscribePublic, validated } from "../../foundation/realtime/subscriptions";
import { EventDetailsSchema } from "../../foundation/responses/events";
import { OddsUpdatesSchema } from "../../foundation/responses/markets";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { useMarketCacheStore } from "./marketCache";

const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
// The service's channels call a category of markets a `marketGroup`.

/** Handles "odds_update". */
export const receiveOdds = validated(OddsUpdatesSchema, handleOddsUpdate);
/** Handles "match_update". */
export const receiveMatch = validated(EventDetailsSchema, useEventDetailsCache.getState().actions.handleMatchUpdate);

export const useSubscribeEventOddsUpdate = (eventId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "event:{eventId}:marketGroup:{marketGroupId}",
    { eventId, marketGroupId },
    "odds_update",
    receiveOdds,
    enabled,
  );

export const useSubscribeLeagueMatchUpdate = (leagueId: string, enabled = true) =>
  useSubscribePublic("league:{leagueId}", { leagueId }, "match_update", receiveMatch, enabled);

/** Refetches a league's lists when one of its games begins or ends. */
export function useFetchOnGameChange(leagueId: string, liveEvents: readonly SbkEvent[], refetch: () => unknown) {
  // Refetches once per change: more messages may arrive before the response, and a game may be missing in it for other reasons.
  const lastStatuses = useRef(new Map<string | undefined, string>());
  const onMatchUpdate = validated(EventDetailsSchema, ({ id, status }) => {
    if (!status) return;
    const hasChanged = lastStatuses.current.get(id) !== status;
    lastStatuses.current.set(id, status);
    const isLive = status.toUpperCase() === "LIVE";
    const isListed = liveEvents.some((event) => event.id === id);
    if (hasChanged && isLive !== isListed) refetch();
  });
  useSubscribePublic("league:{leagueId}", { leagueId }, "match_update", onMatchUpdate);
}

export const useSubscribeLeagueOddsUpdate = (leagueId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "league:{leagueId}:marketGroup:{marketGroupId}",
    { leagueId, marketGroupId },
    "odds_update",
    receiveOdds,
    enabled,
  );

/** Ignores updates of markets that aren't in `marketIds`. */
export function useSubscribeFilteredLeagueOddsUpdate(
  leagueId: string,
  marketGroupId: string,
  marketIds: string[],
  enabled = true,
) {
  const wantedIds = useMemo(() => new Set(marketIds), [marketIds]);
  useSubscribePublic(
    "league:{leagueId}:marketGroup:{marketGroupId}",
    { leagueId, marketGroupId },
    "odds_update",
    validated(OddsUpdatesSchema, (updates) => {
      const wantedUpdates = updates.filter(({ marketId }) => wantedIds.has(marketId));
      if (wantedUpdates.length) handleOddsUpdate(wantedUpdates);
    }),
    enabled,
  );
}

/** Makes the service repeat the channel's last message after subscribing. */
export const withLastMessage = { params: { rewind: "1" } };

export const useSubscribeMarketsOddsUpdate = (marketIds: string[]) =>
  useSubscribeEachPublic(
    "market:{marketId}",
    marketIds.map((marketId) => ({ marketId })),
    "odds_update",
    receiveOdds,
    /* enabled */ true,
    withLastMessage,
  );
