import { notifyManager, type Query, QueryCache, QueryClient, type QueryKey } from "@tanstack/react-query";
import { clearWithUser, watchUser } from "../stores/userData";
import { currentUser } from "../user";
import { isRenewalDue, needValidSession } from "../validSession";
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

type Read<Answer> = { queryKey: QueryKey; queryFn: () => Promise<Answer> };

/**
 * What a press hangs on: the answer that is held, or a new one where there is none or something has changed since. Fails
 * where it can't be read.
 */
export const needAnswer = <Answer>({ queryKey, queryFn }: Read<Answer>) =>
  queryClient.fetchQuery({
    queryKey,
    queryFn: () => (isRenewalDue() ? needValidSession().then(queryFn) : queryFn()),
    staleTime: Number.POSITIVE_INFINITY,
  });

/**
 * For after a change: reads what it may have touched. An answer that was under way may be from before, also the first one,
 * so it is dropped, and whoever waits for it gets the new one.
 */
export async function readAnew(queryKey: QueryKey) {
  const underWay = queryClient.getQueryCache().findAll({ queryKey, fetchStatus: "fetching", type: "inactive" });
  void queryClient.cancelQueries({ queryKey }, { silent: true });
  const reading = queryClient.invalidateQueries({ queryKey });
  await Promise.allSettled([reading, ...underWay.map((query) => query.fetch())]);
}

const nothing = { queryKey: ["nothing"], initialData: null, select: () => null, enabled: false };

/**
 * Takes a query out of the cache. Whoever observes it would keep what it began with and what it selected last, and so looks
 * at nothing in between. Gives what lets the observers ask again.
 */
function forget(query: Query) {
  const observers = query.observers.map((observer) => ({ observer, options: observer.options }));
  for (const { observer } of observers) observer.setOptions(nothing);
  queryClient.getQueryCache().remove(query);
  return observers.map(({ observer, options }) => {
    const paused = { ...options, enabled: false };
    observer.setOptions(paused);
    return () => {
      // One that has been drawn meanwhile has asked by itself, if it still wants to know.
      if (observer.options === paused) observer.setOptions(options);
    };
  });
}

clearWithUser(() => {
  queryClient.getMutationCache().clear();
  const askAgain = notifyManager.batch(() => queryClient.getQueryCache().getAll().flatMap(forget));
  // What open screens show loads anew for whoever is here once they have been drawn without the former user.
  setTimeout(() => {
    for (const ask of askAgain) ask();
  });
});
