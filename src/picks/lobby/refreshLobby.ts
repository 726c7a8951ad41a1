import { useCallback, useState } from "react";
import { useRetries } from "../../foundation/effects/requests";
import { useResumeEffectWithDelay } from "../../foundation/effects/resumeEffects";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useRefetchOnGraphqlReconnect } from "../../foundation/graphql/queries";
import { hasEntryRules, useAllEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/readEntryRules";
import { refreshFavoritePlayers } from "../favorites/favorites";
import { GetLobbyContentDocument } from "../graphql/documents";
import { getLobbyQueryVariables } from "../lobbyContent/lobbyQueryVariables";

async function refreshSections() {
  const { data } = await graphqlClient
    .getState()
    .query(GetLobbyContentDocument, getLobbyQueryVariables(), { requestPolicy: "cache-and-network" })
    .toPromise();
  return { hasLoaded: !!data };
}

/** Refetches the content of the lobby's sections, which show the earlier content until then. */
export async function refreshLobbyContent() {
  const responses = await Promise.all([refreshSections(), refreshFavoritePlayers()]);
  return { hasLoaded: responses.every(({ hasLoaded }) => hasLoaded) };
}

/** Refetches the content whenever the lobby gains focus and when the connection returns. */
export function useLobbyRefresh() {
  const [hasFailed, setHasFailed] = useState(false);
  const refresh = useCallback(async () => {
    const { hasLoaded } = await refreshLobbyContent();
    setHasFailed(!hasLoaded);
  }, []);
  useResumeEffectWithDelay(refresh);
  useRefetchOnGraphqlReconnect(refresh);
  useRetries(hasFailed, refresh);
  useRetries(!hasEntryRules(useAllEntryRules()), refreshEntryRules);
}
