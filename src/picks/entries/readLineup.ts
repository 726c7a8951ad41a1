import { dataOf } from "../../foundation/graphql/dataOf";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { EventsInfoDocument, type EventsInfoQuery } from "../graphql/documents";
import { mapPicksToBetSlipPick } from "../slip/lineups";
import { readEntry } from "./readEntry";

/** Reads the lineup of a placed entry, with what can be picked now. */
export async function readLineup(entryId: string) {
  const { picks } = await readEntry(entryId);
  const ids = [...new Set(picks?.map(({ eventId }) => eventId))];
  const answer = await graphqlClient.getState().query<EventsInfoQuery>(EventsInfoDocument, { ids }).toPromise();
  return mapPicksToBetSlipPick(picks ?? [], dataOf(answer).getEventsByIdsV2 ?? []);
}
