import { useCallback, useState } from "react";
import { useResumeEffectWithDelay } from "../../foundation/effects/resumeEffects";
import { useRetries } from "../../foundation/effects/useRetries";
import { GetLobbyContentDocument } from "../../foundation/graphql/documents";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { getLobbyQueryVariables } from "./lobbyQueryVariables";

/** Reads anew what the lobby's sections share. They show what is known until the answer is here. */
export const refreshLobbyContent = () =>
  graphqlClient
    .getState()
    .query(GetLobbyContentDocument, getLobbyQueryVariables(), { requestPolicy: "cache-and-network" })
    .toPromise();

/** Reads it whenever the lobby comes into view, and as soon as a lost connection is back. */
export function useFreshLobbyContent() {
  const [hasFailed, setHasFailed] = useState(false);
  const refresh = useCallback(async () => {
    const { data } = await refreshLobbyContent();
    setHasFailed(!data);
  }, []);
  useResumeEffectWithDelay(refresh);
  useFetchOnReconnect(refresh);
  useRetries(hasFailed, refresh);
}
