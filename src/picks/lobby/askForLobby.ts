import { LobbyTrendingEventsDocument } from "../../foundation/graphql/documents";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";

/** Asks for what the lobby shows first. Its screen then finds the answer in the client, or waits for the same one. */
export const askForLobby = () => void graphqlClient.getState().query(LobbyTrendingEventsDocument, {}).toPromise();
