import { useMemo } from "react";
import { useSubscribeEachPublic, useSubscribePublic } from "../../foundation/realtime/subscriptions";
import type { EventDetails } from "../../sports/live/eventDetails";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { type SbkOddsUpdate, useMarketCacheStore } from "./marketCache";

const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
const { handleMatchUpdate } = useEventDetailsCache.getState().actions;

/** Follows the prices and states of one category of an event's markets. `enabled` is whether its tab is in front. */
export const useSubscribeEventOddsUpdate = (eventId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "event:{eventId}:marketGroup:{marketGroupId}",
    { eventId, marketGroupId },
    "odds_update",
    handleOddsUpdate,
    enabled,
  );

/** Follows how the games of a league stand. Its channel also tells of changes that no score or clock shows. */
export const useSubscribeLeagueMatchUpdate = (leagueId: string, enabled = true) =>
  useSubscribePublic(
    "league:{leagueId}",
    { leagueId },
    "match_update",
    (details: EventDetails) => {
      if (details.change_type === "ScoreboardUpdate") handleMatchUpdate(details);
    },
    enabled,
  );

/** Follows the prices and states of a category in all of a league's events. */
export const useSubscribeLeagueOddsUpdate = (leagueId: string, marketGroupId: string, enabled = true) =>
  useSubscribePublic(
    "league:{leagueId}:marketGroup:{marketGroupId}",
    { leagueId, marketGroupId },
    "odds_update",
    handleOddsUpdate,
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
    (updates: SbkOddsUpdate[]) => {
      const own = updates.filter(({ marketId }) => followed.has(marketId));
      if (own.length) handleOddsUpdate(own);
    },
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
    handleOddsUpdate,
    true,
    withLastMessage,
  );
