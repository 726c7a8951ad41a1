import { dataOf } from "../../../foundation/graphql/dataOf";
import { graphqlClient } from "../../../foundation/graphql/FantasyGraphqlClientProvider";
import type { PaymentIntent } from "../../../foundation/money/types";
import { readEntry } from "../../entries/readEntry";
import { EventsInfoDocument, type EventsInfoQuery } from "../../graphql/documents";
import { mapPicksToBetSlipPick } from "../../slip/lineups";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { readIntent } from "./entryMovement";
import { contentOfPicks } from "./findEntries";

/** Whether the slip still holds the lineup of an entry. By now the user may be building the next one. */
export const isOnSlip = (intent: PaymentIntent) =>
  contentOfPicks(useBetslipStore.getState().betslip).join() === readIntent(intent).picks.join();

/** Empties the slip, unless it holds another lineup by now. */
export function clearLineupOf(intent: PaymentIntent | undefined) {
  if (intent && isOnSlip(intent)) useBetslipStore.getState().actions.clearBetslip();
}

/** Reads the lineup of a placed entry, with what can be picked now. */
export async function readLineup(entryId: string) {
  const { picks } = await readEntry(entryId);
  const ids = [...new Set(picks?.map(({ eventId }) => eventId))];
  const answer = await graphqlClient.getState().query<EventsInfoQuery>(EventsInfoDocument, { ids }).toPromise();
  return mapPicksToBetSlipPick(picks ?? [], dataOf(answer).getEventsByIdsV2 ?? []);
}
