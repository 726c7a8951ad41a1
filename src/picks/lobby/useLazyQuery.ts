import { useCallback } from "react";
import { type RequestPolicy, type TypedDocumentNode, useClient, useQuery } from "urql";
import { useLastKnown } from "../../foundation/graphql/queries";
import { useSource } from "../../foundation/ports";
import { user } from "../../session/user/user";

/**
 * A query that runs when `load` or `refresh` is called. The earlier response stays during a new request and after a
 * failure, which is retried automatically. `variables` must be memoised.
 */
export function useLazyQuery<Data, Variables extends Record<string, unknown>, Result>(
  document: TypedDocumentNode,
  variables: Variables,
  /** Selects a field of the response. Annotate its parameter: the type determines `Data`. */
  selectData: (data: Data) => Result | null | undefined,
) {
  const client = useClient();
  const loadPolicy = useGQLRequestPolicy("cache-and-network");
  const refreshPolicy = useGQLRequestPolicy("network-only");
  const [{ data: response, error, fetching }, execute] = useQuery<Data>({ query: document, variables, pause: true });
  const data = useLastKnown(response && selectData(response));

  /** Shows the cached response first, then the service's. */
  const load = useCallback(() => execute({ requestPolicy: loadPolicy }), [execute, loadPolicy]);
  /** Resolves with the response. Also updates `data`, but only after the first `load`, which subscribes the hook to the query. */
  const refresh = useCallback(
    (requestPolicy = refreshPolicy) => client.query(document, variables, { requestPolicy }).toPromise(),
    [client, document, variables, refreshPolicy],
  );
  /** For use after a failure: skips the cache, which may hold the failed response. */
  const retry = useCallback(() => refresh("network-only"), [refresh]);
  return { data, error, fetching, load, refresh, retry };
}

/** Guests get the cached response, even when they refresh. It is never older than five minutes. */
export const useGQLRequestPolicy = (policy: RequestPolicy = "cache-and-network"): RequestPolicy =>
  useSource(user, ({ guest }) => guest) ? "cache-first" : policy;
