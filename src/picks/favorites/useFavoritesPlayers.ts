import { useMemo } from "react";
import type { RequestPolicy } from "urql";
import { useGetLobbyContentQuery } from "../../foundation/graphql/documents";
import { generateLobbyPlayerCards } from "../../sports/fantasy/players";
import { useUpdatePlayerStoreWithNewData } from "../lines/liveLines";
import { useLobbyQueryVariables } from "../lobby/lobbyQueryVariables";
import { favoritesAlone } from "./favorites";

/** The favourite players' upcoming games, read anew after every change of the favourites. */
export function useFavoritesPlayers(options: { requestPolicy?: RequestPolicy } = {}) {
  const content = useLobbyQueryVariables();
  const variables = useMemo(() => ({ ...content, ...favoritesAlone }), [content]);
  const [{ data, fetching }, execute] = useGetLobbyContentQuery({ ...options, variables });
  const events = data?.getUpcomingFavoritePlayerEventsV2;
  useUpdatePlayerStoreWithNewData(events);
  const favoritePlayers = useMemo(() => generateLobbyPlayerCards(events), [events]);
  return { favoritePlayers, fetching, hasNoData: favoritePlayers.length === 0, execute };
}
