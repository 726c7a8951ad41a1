import { QueryCache, QueryClient } from "@tanstack/react-query";
import { clearWithUser, watchUser } from "../stores/userData";
import { currentUser } from "../user";
import { GenericError, isErrorResponse } from "./errors";

/** Renews or ends the session when the refusal of a read says that it is no longer good. */
async function followRefusal(error: unknown) {
  if (!isErrorResponse(error) || !Array.isArray(error.error_codes)) return;
  if (error instanceof GenericError && error.isOfFormerToken) return;
  const isStillHere = watchUser();
  const isSignedIn = () => isStillHere() && !currentUser.getState().guest;
  try {
    if (error.error_codes.includes("keycloak_token_invalid") && isSignedIn()) await currentUser.refreshSession();
    if (error.error_codes.includes("keycloak_session_invalid") && isSignedIn()) await currentUser.logout();
  } catch {
    // The session store has logged it. The read stays failed.
  }
}

/** The cache of everything that is read over REST. A screen's read fails once and is not tried again by itself. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({ onError: (error) => void followRefusal(error) }),
  defaultOptions: {
    // Without a connection a request fails. By default it would wait, and a bet could go out hours later.
    queries: { retry: false, staleTime: 15_000, networkMode: "always" },
    mutations: { networkMode: "always" },
  },
});

clearWithUser(() => {
  queryClient.getMutationCache().clear();
  const queries = queryClient.getQueryCache();
  for (const query of queries.getAll()) {
    if (query.getObserversCount()) query.reset();
    else queries.remove(query);
  }
  // What open screens show loads anew for whoever is here once they have been drawn without the former user.
  setTimeout(() => void queryClient.refetchQueries({ type: "active" }));
});
