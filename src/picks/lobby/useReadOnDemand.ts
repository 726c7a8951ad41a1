import { useCallback } from "react";
import { type TypedDocumentNode, useClient, useQuery } from "urql";
import { useRetries } from "../../foundation/effects/useRetries";
import { useLast } from "../../foundation/graphql/useLast";
import { useGQLRequestPolicy } from "./useGQLRequestPolicy";

/**
 * A query that asks only when it is told to. Its answer stays while it is asked anew, and when that fails: it then tries
 * again by itself. Variables must stay the same record while they say the same.
 */
export function useReadOnDemand<Data, Variables extends Record<string, unknown>, Answer>(
  document: TypedDocumentNode,
  variables: Variables,
  /** The field of the answer that is wanted. Its parameter says what the document asks for. */
  pick: (data: Data) => Answer | null | undefined,
) {
  const client = useClient();
  const firstPolicy = useGQLRequestPolicy("cache-and-network");
  const refreshPolicy = useGQLRequestPolicy("network-only");
  const [{ data: answer, error, fetching }, execute] = useQuery<Data>({ query: document, variables, pause: true });
  const data = useLast(answer && pick(answer));

  /** Shows what is known, and then what the service says. */
  const read = useCallback(() => execute({ requestPolicy: firstPolicy }), [execute, firstPolicy]);
  /** Ends with the answer. */
  const refresh = useCallback(
    (requestPolicy = refreshPolicy) => client.query(document, variables, { requestPolicy }).toPromise(),
    [client, document, variables, refreshPolicy],
  );
  /** For after a failure, which may be what is cached. */
  const retry = useCallback(() => refresh("network-only"), [refresh]);
  useRetries(!!error && !fetching, retry);
  return { data, error, fetching, read, refresh, retry };
}
