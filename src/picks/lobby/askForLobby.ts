import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { favoritesAlone } from "../favorites/favorites";
import {
  AllLeaguesUpcomingEventsDocument,
  GetAllLeaguesConfigsDocument,
  GetLobbyContentDocument,
} from "../graphql/documents";
import { getLobbyQueryVariables } from "../lobbyContent/lobbyQueryVariables";

/** Asks for what the lobby shows first. Its sections then find the answers in the client, or wait for the same ones. */
export function askForLobby() {
  const client = graphqlClient.getState();
  const variables = getLobbyQueryVariables();
  void client.query(AllLeaguesUpcomingEventsDocument, {}).toPromise();
  void client.query(GetAllLeaguesConfigsDocument, {}).toPromise();
  void client.query(GetLobbyContentDocument, variables).toPromise();
  if (!variables.skipFavorites) {
    void client.query(GetLobbyContentDocument, { ...variables, ...favoritesAlone }).toPromise();
  }
}
