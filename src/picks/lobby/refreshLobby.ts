import { useCallback, useState } from "react";
import { useResumeEffectWithDelay } from "../../foundation/effects/resumeEffects";
import { useRetries } from "../../foundation/effects/useRetries";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { hasEntryRules, useAllEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/readEntryRules";
import { refreshFavoritePlayers } from "../favorites/favorites";
import { GetLobbyContentDocument } from "../graphql/documents";
import { getLobbyQueryVariables } from "../lobbyContent/lobbyQueryVariables";

async function refreshSharedContent() {
  const { data } = await graphqlClient
    .getState()
    .query(GetLobbyContentDocument, getLobbyQueryVariables(), { requestPolicy: "cache-and-network" })
    .toPromise();
  return { isRead: !!data };
}

/** Reads anew what the lobby's sections show. They keep what is known until the answers are here. */
export async function refreshLobbyContent() {
  const answers = await Promise.all([refreshSharedContent(), refreshFavoritePlayers()]);
  return { isRead: answers.every(({ isRead }) => isRead) };
}

/** Reads it whenever the lobby comes into view, and as soon as a lost connection is back. */
export function useFreshLobbyContent() {
  const [hasFailed, setHasFailed] = useState(false);
  const refresh = useCallback(async () => {
    const { isRead } = await refreshLobbyContent();
    setHasFailed(!isRead);
  }, []);
  useResumeEffectWithDelay(refresh);
  useFetchOnReconnect(refresh);
  useRetries(hasFailed, refresh);
  useRetries(!hasEntryRules(useAllEntryRules()), refreshEntryRules);
}
