import type { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { LobbyComponentsSlice } from "../../session/state/stateConfiguration";

/** The lobby's sections by their names in the jurisdictions' configurations. */
export const LobbyComponent = {
  PromoCarousel: "promo_carousel",
  Leagues: "leagues",
  TrendingPlayersList: "trending_players",
  PrebuiltLineups: "prebuilt_lineups",
  PopularPlayers: "popular_players",
  FavoritesPlayers: "favorites_players",
} as const;
export type LobbyComponent = (typeof LobbyComponent)[keyof typeof LobbyComponent];

type Items = NonNullable<LobbyComponentsSlice["items"]>;

const DEFAULT_LOBBY_ORDERING: Items = [
  { orderingkey: LobbyComponent.Leagues, enabled: true, header: "" },
  { orderingkey: LobbyComponent.PromoCarousel, enabled: true, header: "" },
  { orderingkey: LobbyComponent.PrebuiltLineups, enabled: true, header: "Featured lineups" },
  { orderingkey: LobbyComponent.TrendingPlayersList, enabled: true, header: "Trending Players" },
  { orderingkey: LobbyComponent.PopularPlayers, enabled: true, header: "Top 10 players" },
  { orderingkey: LobbyComponent.FavoritesPlayers, enabled: true, header: "Favorites" },
];

export const findEnabledLobbyComponentByOrderingKey = (items: Items, key: string) =>
  items.find(({ orderingkey, enabled }) => orderingkey === key && enabled);

type WithSettings = Pick<ReturnType<typeof useJurisdictionStore.getState>, "jurisdictionSettings">;

/** Selects the sections in order, including disabled ones. */
export const lobbyItemsSelector = ({ jurisdictionSettings }: WithSettings) =>
  jurisdictionSettings?.productConfig?.lobbyComponents?.items ?? DEFAULT_LOBBY_ORDERING;
