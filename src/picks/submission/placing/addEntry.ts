import { dataOf } from "../../../foundation/graphql/dataOf";
import { graphqlClient } from "../../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../../foundation/logging/logger";
import { findOutcome, moveMoney } from "../../../foundation/money/moveMoney";
import type { OutcomeNotice, PaymentOutcome, Unsent } from "../../../foundation/money/types";
import { type GenericError, HTTP_UNAUTHORIZED } from "../../../foundation/rest/errors";
import { rejectAfterSignOut } from "../../../foundation/stores/userData";
import { currentUser } from "../../../foundation/user";
import { validateLocationAccuracy } from "../../../session/location/locationAccuracy";
import { CreateEntryDocument, type CreateEntryMutation, type Entry } from "../../graphql/documents";
import { CreateEntryError, EntryErrorCodes, type RejectionReason } from "../../slip/entryErrors";
import { mapPicksToApiData } from "../../slip/lineups";
import type { EntryDraft } from "./entryDraft";
import { identifyEntry } from "./entryDraft";
import { createEntryOperation, getDetailsToStore } from "./entryOperation";
import type { PlacedEntry } from "./findEntries";
import { proveLocation } from "./locationProof";

/** The service received the entry but didn't decide in time. It may still accept or reject it. */
export class CreateEntryTimeout extends Error {
  name = "CreateEntryTimeout";
  constructor(readonly response: PlacedEntry) {
    // The log's readers search for this text.
    super("Create entry time-out getting accepted at FU");
  }
}

/** It is unknown whether the entry was placed: neither "submitted" nor "failed" may be shown. */
export class EntryOutcomeUnknownError extends Error {
  name = "EntryOutcomeUnknownError";
  /** `refusal` is set if the service rejected the request. That may have been a repetition, after the first request succeeded. */
  constructor(readonly refusal?: CreateEntryError) {
    super("Nobody can tell whether the entry was placed");
  }
}

async function buildEntry({ amount, entryRulesId, gameMode, gameType, currency, picks }: EntryDraft): Promise<Entry> {
  await rejectAfterSignOut(validateLocationAccuracy());
  const geoInformation = await rejectAfterSignOut(proveLocation());
  const { preferred_username: username } = currentUser.getState().profile;
  const entry = { amount, entryRulesId, gameMode, username, gameType, currency, picks: mapPicksToApiData(picks) };
  const { geoToken, ...geoInformationWithoutToken } = geoInformation;
  logger.info("ENTRY PAYLOAD", { ...entry, geoInformation: geoInformationWithoutToken });
  return { ...entry, geoInformation };
}

async function findOrPlaceEntry(draft: EntryDraft) {
  const pressedAt = Date.now();
  const identity = identifyEntry(draft);
  // An earlier attempt may have placed it, even if the location can't be proved now.
  const earlier = await findOutcome(createEntryOperation(identity));
  if (earlier?.status === "done" || earlier?.status === "unknown") return earlier;

  const entry = await buildEntry(draft);
  const send = async () => {
    const client = graphqlClient.getState();
    const context = { sendOnce: true };
    const response = await client.mutation<CreateEntryMutation>(CreateEntryDocument, { entry }, context).toPromise();
    return dataOf(response).createEntry;
  };
  return moveMoney({ ...createEntryOperation(identity, send), details: getDetailsToStore(draft), pressedAt });
}

function toCreateEntryError({ message, status, errors, error_codes: [code] }: GenericError) {
  const { reasonText }: RejectionReason = errors;
  const reasonCode = status === HTTP_UNAUTHORIZED ? EntryErrorCodes.SESSION_INVALID : Number(code) || undefined;
  const reason = reasonCode ? `${message} (${reasonCode})` : `GQL error: ${message}`;
  return new CreateEntryError(`Create entry: ${reason}`, { reasonCode, reasonText });
}

/**
 * Converts an outcome other than "done" to the error that explains it. A transaction is null if the service rejected the entry without
 * creating a record of it.
 */
export function failureOf(outcome: Exclude<PaymentOutcome<PlacedEntry | null>, { status: "done" }>) {
  if (outcome.status === "missing") return new EntryOutcomeUnknownError();
  const refusal = outcome.refusal && toCreateEntryError(outcome.refusal);
  if (outcome.status === "refused") return refusal ?? new CreateEntryError("Create entry: refused without a reason");
  // The outcome is unknown. If the service has a record of the entry, it received it but hasn't decided yet.
  const entry = outcome.transactions.find((transaction) => transaction !== null);
  return entry ? new CreateEntryTimeout(entry) : new EntryOutcomeUnknownError(refusal);
}

/**
 * Returns the notice that identifies a failed payment, or undefined if no payment was attempted. The message that shows the failure must
 * acknowledge the notice. Otherwise the user sees the outcome again as soon as a home screen opens.
 */
export const noticeOf = (failure: unknown) =>
  failure instanceof Error && "notice" in failure ? (failure.notice as OutcomeNotice) : undefined;

type PlacedEntries = { status: "placed"; entries: PlacedEntry[]; notice: OutcomeNotice };

/**
 * Places an entry, or throws the reason why it isn't known to be placed. Never sends it again while an earlier attempt may have placed
 * it. Returns several entries if the network itself duplicated the request.
 */
export async function addEntry(draft: EntryDraft): Promise<PlacedEntries | Unsent> {
  const outcome = await findOrPlaceEntry(draft);
  if (outcome.status === "unsent") return outcome;
  const { notice } = outcome;
  if (outcome.status === "done")
    return { status: "placed", entries: outcome.transactions.filter((entry) => entry !== null), notice };
  // A lost request may still arrive, so the user is told that the outcome is unknown.
  const shown = outcome.status === "missing" ? "unknown" : outcome.status;
  const failure = Object.assign(failureOf(outcome), { notice: { ...notice, shown } });
  if (failure instanceof CreateEntryTimeout)
    logger.info("ENTRY", "Entry still processing after 5 retries. Bail out from polling and inform user.");
  logger.error("ENTRY", "error", failure);
  throw failure;
}
