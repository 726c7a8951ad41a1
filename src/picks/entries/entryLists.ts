import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { refetchAfterChange } from "../../foundation/rest/queryClient";
import type { EntryFilteringCriteria } from "../graphql/documents";

/** The query key of a tab's entries. */
export const entryListKey = ({ result, status }: EntryFilteringCriteria) => [`filteredEntries-${result ?? status}`];

/** Refetches the tab "Open" if it is shown or loading. Call this when an entry was placed or cancelled. */
export function refetchOpenEntries() {
  // The service decides some time after the mutation, so queries that were sent in between may be too old as well.
  graphqlClient.getState().restartQueries();
  void refetchAfterChange(entryListKey({ status: "PENDING" }));
}
