import { useCallback } from "react";
import { type TypedDocumentNode, useClient } from "urql";

/** Asks anew for what a query without variables shows. The promise ends with the answer, which the query hears too. */
export function useRefetch(document: TypedDocumentNode) {
  const client = useClient();
  return useCallback(
    () => client.query(document, {}, { requestPolicy: "network-only" }).toPromise(),
    [client, document],
  );
}
