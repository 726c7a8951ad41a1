import { dataOf } from "../../foundation/graphql/dataOf";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { keepTime } from "../../foundation/rest/answeredAt";
import { GetEntryDetailsDocument, type GetEntryDetailsQuery } from "../graphql/documents";
import { receiveEntries } from "./knownEntries";

/** Asks the service how an entry stands now. Whoever shows it by `useKnownEntry` sees it. Fails where there is none. */
export async function readEntry(id: string) {
  const answer = await graphqlClient
    .getState()
    .query<GetEntryDetailsQuery>(GetEntryDetailsDocument, { id }, { requestPolicy: "network-only" })
    .toPromise();
  const data = dataOf(answer);
  const { getEntry } = data;
  if (!getEntry) throw new Error(`The service knows no entry ${id}`);
  receiveEntries([getEntry], getEntry);
  return keepTime(data, getEntry);
}
