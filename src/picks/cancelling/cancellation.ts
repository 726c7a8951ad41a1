import { onceForOpening } from "../../foundation/effects/onceForOpening";
import { dataOf } from "../../foundation/graphql/dataOf";
import type { Status } from "../../foundation/graphql/enumerations";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { readNow } from "../../foundation/graphql/queries";
import { logger } from "../../foundation/logging/logger";
import { moveMoney, neverSent } from "../../foundation/money/moveMoney";
import { findUnreadOutcome, type OutcomeNotifier } from "../../foundation/money/outcomes";
import type { Movement, Noticed, OutcomeNotice, PaymentIntent, Verdict } from "../../foundation/money/types";
import { navigate } from "../../frame/navigation/navigationRef";
import { type DetailedEntry, getKnownEntry, hasDetails, receiveEntries } from "../entries/knownEntries";
import {
  CancelEntryDocument,
  type CancelEntryMutation,
  GetEntryDetailsDocument,
  type GetEntryDetailsQuery,
} from "../graphql/documents";

const LOG_TAG = "[CancelEntry]";

/** In milliseconds, before each look at the entry once the service has taken the request. */
const PAUSES = [0, 1000, 1000, 1000, 1000];

/** In milliseconds. So long an entry is looked at whose cancellation was sent but never answered. */
const LOST_ANSWER_PATIENCE = 5000;

/** What the service tells: at first only that it has taken or refused the request, then how the entry stands. */
type Told = { status?: Status | null; refusal?: string | null; entry?: DetailedEntry };

export type CancellationOutcome = {
  /** For the message that shows it. */
  notices?: readonly OutcomeNotice[];
} & (
  | { is: "canceled"; entry: DetailedEntry }
  /** `reason` is the service's own, where it gives one. */
  | { is: "refused"; reason?: string }
  /** The service hasn't decided, or nobody could be asked. */
  | { is: "open" }
);

const verdicts: Partial<Record<Status, Verdict>> = { CANCELED: "done", PENDING: "refused", SETTLED: "refused" };

function judge({ status, entry }: Told): Verdict {
  // Only the entry itself tells what was given back.
  if (!entry) return status === "PENDING" ? "refused" : "undecided";
  return (status && verdicts[status]) ?? "undecided";
}

async function request(id: string): Promise<Told> {
  const answer = await graphqlClient.getState().mutation<CancelEntryMutation>(CancelEntryDocument, { id }).toPromise();
  const { cancelEntry } = dataOf(answer);
  return { status: cancelEntry?.status, refusal: cancelEntry?.error?.message };
}

async function readStanding(id: string): Promise<Told> {
  const { getEntry } = await readNow<GetEntryDetailsQuery>(GetEntryDetailsDocument, { id });
  if (!getEntry) throw new Error("The service keeps the entry back");
  receiveEntries([getEntry], getEntry);
  // It may have been told before that the entry is cancelled.
  const known = getKnownEntry(id);
  const entry = hasDetails(known) ? known : getEntry;
  return { status: entry.status, entry };
}

/** How an entry is cancelled, and how to learn what has become of that. */
const cancellationOf = (entryId: string, send: () => Promise<Told> = neverSent): Movement<Told> => ({
  intent: ["cancellation", entryId],
  send,
  async find() {
    const told = await readStanding(entryId);
    return told.status === "PENDING" ? [] : [{ effect: told, age: 0 }];
  },
  foundWithin: LOST_ANSWER_PATIENCE,
  judge,
  later: { read: () => readStanding(entryId), pauses: PAUSES },
});

function tell(end: Noticed<Told>, entryId: string): CancellationOutcome {
  const notices = [end.notice];
  if (end.is === "unknown") {
    logger.error(LOG_TAG, "Cancel request still processing after 5 retries. Bail out from polling and inform user.", {
      entryId,
    });
    return { is: "open", notices };
  }
  const told = end.is === "missing" ? undefined : end.effects[0];
  if (end.is === "done" && told?.entry) {
    logger.info(LOG_TAG, "Entry cancelled successfully", { entryId });
    return { is: "canceled", entry: told.entry, notices };
  }
  const error = (end.is === "refused" && end.refusal) || told?.refusal;
  logger.error(LOG_TAG, "Error cancelling entry", { entryId, error });
  return { is: "refused", reason: told?.refusal || undefined, notices };
}

/** Cancels an entry when the screen opens, and follows it until that is confirmed or refused. Fails only when the user has left. */
export const cancellation = onceForOpening(async (entryId: string) => {
  logger.info(LOG_TAG, "Requesting cancel entry", { entryId });
  return tell(await moveMoney(cancellationOf(entryId, () => request(entryId))), entryId);
});

/** Finds what has become of a cancellation. Undefined while nobody knows, and once the user has read it. */
export async function findCancellation([, entryId]: PaymentIntent): Promise<CancellationOutcome | undefined> {
  const id = String(entryId);
  const end = await findUnreadOutcome(["cancellation", id], () => cancellationOf(id));
  return end && tell(end, id);
}

/** For cancellations that ended while nobody looked. */
export const cancellationNotifier: OutcomeNotifier = async (intents) => {
  for (const intent of intents) {
    const outcome = await findCancellation(intent);
    if (outcome) return () => navigate("CancelEntry", { entryId: String(intent[1]), outcome });
  }
};
