import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { skipAllButFavorites } from "../favorites/favorites";
import {
  AllLeaguesUpcomingEventsDocument,
  GetAllLeaguesConfigsDocument,
  GetLobbyContentDocument,
} from "../graphql/documents";
import { getLobbyQueryVariables } from "../lobbyContent/lobbyQueryVariables";

/** Prefetches the lobby's first data. Its sections then read it from the cache, or join the requests in flight. */
export function prefetchLobby() {
  const client = graphqlClient.getState();
  const variables = getLobbyQueryVariables();
  void client.query(AllLeaguesUpcomingEventsDocument, {}).toPromise();
  void client.query(GetAllLeaguesConfigsDocument, {}).toPromise();
  void client.query(GetLobbyContentDocument, variables).toPromise();
  // The favourites' section has a query of its own, so that a changed favourite refetches only that.
  if (!variables.skipFavorites) {
    void client.query(GetLobbyContentDocument, { ...variables, ...skipAllButFavorites }).toPromise();
  }
}
