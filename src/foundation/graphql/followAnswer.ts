import type { RequestPolicy, TypedDocumentNode } from "urql";
import { graphqlClient } from "./FantasyGraphqlClientProvider";

/** Reads what a query without variables tells, and again with every new client. Gives the way to stop. */
export function followAnswer<Data>(
  document: TypedDocumentNode,
  take: (data: Data) => void,
  requestPolicy: RequestPolicy,
) {
  const read = () =>
    graphqlClient
      .getState()
      .query<Data>(document, {}, { requestPolicy })
      .subscribe(({ data }) => {
        if (data) take(data);
      });
  let reading = read();
  const stopFollowing = graphqlClient.subscribe(() => {
    reading.unsubscribe();
    reading = read();
  });
  return () => {
    stopFollowing();
    reading.unsubscribe();
  };
}
