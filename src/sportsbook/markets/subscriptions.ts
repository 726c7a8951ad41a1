import { useMemo } from "react";
import { useSubscribeEachPublic, useSubscribePublic, validated } from "../../foundation/realtime/subscriptions";
import { EventDetailsSchema } from "../../foundation/responses/events";
import { OddsUpdatesSchema } from "../../foundation/responses/markets";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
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
