import { useMemo } from "react";
import { EventDetailsSchema } from "../../foundation/answers/events";
import { OddsUpdatesSchema } from "../../foundation/answers/markets";
import { checked } from "../../foundation/realtime/checked";
import { useSubscribeEachPublic, useSubscribePublic } from "../../foundation/realtime/subscriptions";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { useMarketCacheStore } from "./marketCache";

const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
/** Takes the message "odds_update". */
export const receiveOdds = checked(OddsUpdatesSchema, handleOddsUpdate);
/** Takes the message "match_update". */
export const receiveMatch = checked(EventDetailsSchema, useEventDetailsCache.getState().actions.handleMatchUpdate);

/** Follows the prices and states of one category of an event's markets. `enabled` is whether its tab is in front. */
export const useSubscribeEventOddsUpdate = (eventId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "event:{eventId}:marketGroup:{marketGroupId}",
    { eventId, marketGroupId },
    "odds_update",
    receiveOdds,
    enabled,
  );

/** Follows how the games of a league stand. */
export const useSubscribeLeagueMatchUpdate = (leagueId: string, enabled = true) =>
  useSubscribePublic("league:{leagueId}", { leagueId }, "match_update", receiveMatch, enabled);

/** Follows the prices and states of a category in all of a league's events. */
export const useSubscribeLeagueOddsUpdate = (leagueId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "league:{leagueId}:marketGroup:{marketGroupId}",
    { leagueId, marketGroupId },
    "odds_update",
    receiveOdds,
    enabled,
  );

/** Follows the prices and states of these markets alone, among all of a league's category. */
export function useSubscribeFilteredLeagueOddsUpdate(
  leagueId: string,
  marketGroupId: string,
  marketIds: string[],
  enabled = true,
) {
  const followed = useMemo(() => new Set(marketIds), [marketIds]);
  useSubscribePublic(
    "league:{leagueId}:marketGroup:{marketGroupId}",
    { leagueId, marketGroupId },
    "odds_update",
    checked(OddsUpdatesSchema, (updates) => {
      const own = updates.filter(({ marketId }) => followed.has(marketId));
      if (own.length) handleOddsUpdate(own);
    }),
    enabled,
  );
}

/** The service then begins with the last message that it sent before. */
export const withLastMessage = { params: { rewind: "1" } };

/** Follows the prices and states of single markets, wherever they belong. */
export const useSubscribeMarketsOddsUpdate = (marketIds: string[]) =>
  useSubscribeEachPublic(
    "market:{marketId}",
    marketIds.map((marketId) => ({ marketId })),
    "odds_update",
    receiveOdds,
    true,
    withLastMessage,
  );
