import { dataOf } from "../../foundation/graphql/dataOf";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { requestedAt } from "../../foundation/graphql/responseInfo";
import { copyResponseDate } from "../../foundation/rest/responseDate";
import {
  EventsInfoDocument,
  type EventsInfoQuery,
  GetEntryDetailsDocument,
  type GetEntryDetailsQuery,
} from "../graphql/documents";
import { mapPicksToBetSlipPick } from "../slip/lineups";
import { receiveEntries } from "./knownEntries";

/** Fetches an entry and updates every component that shows it. Throws if there is none. */
export async function readEntry(id: string) {
  const response = await graphqlClient
    .getState()
    .query<GetEntryDetailsQuery>(GetEntryDetailsDocument, { id }, { requestPolicy: "network-only" })
    .toPromise();
  const data = dataOf(response);
  const { getEntry } = data;
  if (!getEntry) throw new Error(`The service knows no entry ${id}`);
  receiveEntries([getEntry], requestedAt(getEntry));
  copyResponseDate(data, getEntry); // so that callers can calculate the entry's age
  return getEntry;
}

/** Returns an entry's picks with their lines as placed. Each player's `projections` are the current ones. */
export async function readLineup(entryId: string) {
  const { picks } = await readEntry(entryId);
  const ids = [...new Set(picks?.map(({ eventId }) => eventId))];
  const response = await graphqlClient.getState().query<EventsInfoQuery>(EventsInfoDocument, { ids }).toPromise();
  return mapPicksToBetSlipPick(picks ?? [], dataOf(response).getEventsByIdsV2 ?? []);
}
