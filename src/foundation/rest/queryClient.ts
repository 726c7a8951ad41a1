import {
  notifyManager,
  Query,
  QueryCache,
  QueryClient,
  QueryClientProvider,
  type QueryKey,
  type UseQueryResult,
} from "@tanstack/react-query";
import { createElement, type PropsWithChildren } from "react";
import { isRecent } from "../../device/clock/isRecent";
import { clearOnSignOut, rejectAfterSignOut } from "../stores/userData";
import { isRefreshDue, requireValidSession } from "../validSession";
import { createFailedReadLog } from "./failedReads";

const { isStaleByTime } = Query.prototype;
/** After the device's clock was set back, old responses would otherwise count as fresh until it has caught up. */
Query.prototype.isStaleByTime = function (staleTime = 0) {
  const isOld = staleTime !== "static" && !isRecent(this.state.dataUpdatedAt, staleTime);
  return isOld || isStaleByTime.call(this, staleTime);
};

const { noteFailure, noteSuccess } = createFailedReadLog("[REST]");

/** The cache for REST responses. It logs failed queries, so their callers needn't. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    // All parts of the key but the first may be ids, or what the user has typed.
    onError: (error, { queryHash, queryKey }) => noteFailure(queryHash, String(queryKey[0]), error),
    onSuccess: (_, { queryHash }) => noteSuccess(queryHash),
  }),
  defaultOptions: {
    // `useFreshData` refetches when the user returns. Browsers would also refetch for covered screens, and phones for none.
    // By default, offline requests wait for the connection, and a bet could be placed hours later.
    queries: { retry: false, staleTime: 15_000, networkMode: "always", refetchOnWindowFocus: false },
    mutations: { networkMode: "always" },
  },
});

/**
 * Whether a query is loading for the first time since its screen has opened. Unlike `isLoading`, this is false during retries: an open form
 * would otherwise give way to a spinner again and again.
 */
export const isFirstLoad = ({ isLoading, isFetchedAfterMount }: UseQueryResult) => isLoading && !isFetchedAfterMount;

type QueryDefinition<Result> = { queryKey: QueryKey; queryFn: () => Promise<Result> };

/** Returns the cached response, or a new one if there is none or it was invalidated. For data that a user's action needs. */
export const ensureQuery = <Result>({ queryKey, queryFn }: QueryDefinition<Result>) =>
  rejectAfterSignOut(
    queryClient.fetchQuery({
      queryKey,
      queryFn: () => (isRefreshDue() ? requireValidSession().then(queryFn) : queryFn()),
      staleTime: Number.POSITIVE_INFINITY,
    }),
  );

/**
 * Refetches everything that a change may have affected. Responses to running requests may be from before the change, so they are
 * dropped. The cancellation is silent, so the callers of these requests get no error, but wait for the new response.
 */
export async function refetchAfterChange(queryKey: QueryKey) {
  // Queries that no screen uses aren't refetched by `invalidateQueries`, but `ensureQuery` may be waiting for them.
  const running = queryClient.getQueryCache().findAll({ queryKey, fetchStatus: "fetching", type: "inactive" });
  void queryClient.cancelQueries({ queryKey }, { silent: true });
  const refetching = queryClient.invalidateQueries({ queryKey });
  await Promise.allSettled([refetching, ...running.map((query) => query.fetch())]);
}

const emptyQuery = { queryKey: ["nothing"], initialData: null, select: () => null, enabled: false };

/**
 * Removes a query from the cache. Its observers would keep their initial and last selected data, so they observe an empty query in
 * between. Returns functions that let the observers fetch again.
 */
function removeQuery(query: Query) {
  const observers = query.observers.map((observer) => ({ observer, options: observer.options }));
  for (const { observer } of observers) observer.setOptions(emptyQuery);
  queryClient.getQueryCache().remove(query);
  return observers.map(({ observer, options }) => {
    const paused = { ...options, enabled: false };
    observer.setOptions(paused);
    return () => {
      // `setOptions` stores the object itself. If it is another one now, the observer has been rendered in the meantime, with its own
      // options.
      if (observer.options === paused) observer.setOptions(options);
    };
  });
}

clearOnSignOut(() => {
  queryClient.getMutationCache().clear();
  const refetches = notifyManager.batch(() => queryClient.getQueryCache().getAll().flatMap(removeQuery));
  // Open screens must render without the previous user's data before they load the next user's.
  setTimeout(() => {
    for (const refetch of refetches) refetch();
  });
});

export const RestQueryClientProvider = ({ children }: PropsWithChildren) =>
  createElement(QueryClientProvider, { client: queryClient }, children);
