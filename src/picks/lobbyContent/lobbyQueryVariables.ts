import { useMemo } from "react";
import { useSource } from "../../foundation/ports";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import type { GetLobbyContentQueryVariables } from "../graphql/documents";
import { findEnabledLobbyComponentByOrderingKey, LobbyComponent, lobbyItemsSelector } from "./lobbyComponents";

/** Returns the signed-in user's id. Undefined for guests. */
export const userIdOf = ({ guest, profile }: Pick<ReturnType<typeof user.getState>, "guest" | "profile">) =>
  guest ? undefined : profile.sub;

function createVariables(
  items: ReturnType<typeof lobbyItemsSelector>,
  userId: string | undefined,
): GetLobbyContentQueryVariables {
  const isHidden = (key: string) => !findEnabledLobbyComponentByOrderingKey(items, key);
  return {
    userId: userId ?? "guest",
    skipSharedEntries: isHidden(LobbyComponent.PrebuiltLineups),
    skipTopTen: isHidden(LobbyComponent.PopularPlayers),
    skipTrendingPlayers: isHidden(LobbyComponent.TrendingPlayersList),
    skipFavorites: !userId || isHidden(LobbyComponent.FavoritesPlayers),
  };
}

/** Sections that use the same variables share one request. */
export function useLobbyQueryVariables() {
  const items = useJurisdictionStore(lobbyItemsSelector);
  const userId = useSource(user, userIdOf);
  return useMemo(() => createVariables(items, userId), [items, userId]);
}

/** Returns the variables outside components. */
export const getLobbyQueryVariables = () =>
  createVariables(lobbyItemsSelector(useJurisdictionStore.getState()), userIdOf(user.getState()));
