import { defineSwitch } from "../../core/switches.ts";
import { findEntry } from "../../world/picks/entries.ts";
import { favoriteEvents, favoritesOf, setFavorite } from "../../world/picks/highlights.ts";
import { leagues } from "../../world/picks/leagues.ts";
import { poolsOf } from "../../world/picks/pools.ts";
import type * as Api from "../../world/picks/schema.ts";
import { findSharedEntry, sharedEntries, shareEntry } from "../../world/picks/sharedEntries.ts";
import { type Context, requireOwnId, throwIfBroken } from "./context.ts";
import { requireOwnEntry, subscribeToEntry } from "./entries.ts";

const favoritesSwitch = defineSwitch("fantasy.favorites", ["fine", "broken"]);
const leaguesSwitch = defineSwitch("fantasy.leagueConfigs", ["fine", "broken"]);
const sharedSwitch = defineSwitch("fantasy.sharedEntries", ["fine", "broken"]);

const changeFavorite =
  (isFavorite: boolean) =>
  ({ userId, playerId }: Api.MutationAddFavoritePlayerForUserArgs, context: Context) => {
    throwIfBroken(favoritesSwitch.value);
    return setFavorite(requireOwnId(userId, context), playerId, isFavorite);
  };

export const query = {
  getUpcomingFavoritePlayerEventsV2: ({ userId }: Api.QueryGetUpcomingFavoritePlayerEventsV2Args, context: Context) =>
    favoriteEvents(requireOwnId(userId, context)),
  getSharedEntries: () => {
    throwIfBroken(sharedSwitch.value);
    return sharedEntries.filter(({ isFeatured }) => isFeatured);
  },
  getSharedEntry: ({ id }: Api.QueryGetSharedEntryArgs) => {
    throwIfBroken(sharedSwitch.value);
    return findSharedEntry(id);
  },
  getFavoritePlayerIds: ({ userId }: Api.QueryGetFavoritePlayerIdsArgs, context: Context) => {
    throwIfBroken(favoritesSwitch.value);
    return favoritesOf(requireOwnId(userId, context));
  },
  getLeagueConfigs: () => {
    throwIfBroken(leaguesSwitch.value);
    return Object.values(leagues).map(({ config }) => config);
  },
  getPoolsByEntryId: ({ entryId }: Api.QueryGetPoolsByEntryIdArgs, context: Context) =>
    poolsOf(requireOwnEntry(findEntry(entryId), context)),
};

export const mutation = {
  addFavoritePlayerForUser: changeFavorite(/* isFavorite */ true),
  removeFavoritePlayerForUser: changeFavorite(/* isFavorite */ false),
  createSharedEntry: ({ entryId }: Api.MutationCreateSharedEntryArgs, context: Context) => {
    throwIfBroken(sharedSwitch.value);
    return shareEntry(requireOwnEntry(findEntry(entryId), context));
  },
};

export const subscription = {
  notifyOnUpdatedPoolEntry: ({ id }: Api.SubscriptionNotifyOnUpdatedPoolEntryArgs, context: Context) =>
    subscribeToEntry("notifyOnUpdatedPoolEntry", id, context, poolsOf),
};
