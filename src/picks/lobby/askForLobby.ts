import { AllLeaguesUpcomingEventsDocument, GetLobbyContentDocument } from "../../foundation/graphql/documents";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { getLobbyQueryVariables } from "./lobbyQueryVariables";

/** Asks for what the lobby shows first. Its sections then find the answers in the client, or wait for the same ones. */
export function askForLobby() {
  const client = graphqlClient.getState();
  void client.query(AllLeaguesUpcomingEventsDocument, {}).toPromise();
  void client.query(GetLobbyContentDocument, getLobbyQueryVariables()).toPromise();
}
