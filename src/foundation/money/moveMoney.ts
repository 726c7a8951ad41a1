import { otherTabs } from "../../device/tabs/tabs";
import { LockTimeoutError } from "../../device/tabs/types";
import type { GenericError } from "../rest/errors";
import { bindToCurrentUser } from "../stores/userData";
import { currentUser } from "../user";
import { requireValidSession, SessionNotRefreshedError } from "../validSession";
import { countPending, duplicatePayments, preventReload, startedPayments } from "./activity";
import { createAttempt } from "./parts/attempt";
import { beginIntent, findPendingIntent, noticeOf, type PendingIntent } from "./parts/pendingIntents";
import { acknowledgedTransactions } from "./parts/rememberedIds";
import {
  type OutcomeWithNotice,
  type PaymentIntent,
  type PaymentOperation,
  type PaymentOutcome,
  unknownOutcome,
} from "./types";

/** The longest time in ms that a payment waits for others of its kind, which may have the same intent. */
const LOCK_TIMEOUT = 90_000;

/** How long to keep looking for a duplicate after the outcome was returned, in ms. */
const DUPLICATE_WATCH = 5000;

const HTTP_UNAUTHORIZED = 401;

/**
 * Errors that depend only on the account or the request's data. All others, like insufficient funds, a reached limit or a declined
 * card, may be the response to the network's repetition of a request that the service has already carried out.
 */
const unrelatedToFirstRequest = [
  "user_account_block",
  "user_self_excluded",
  "unauthorized_access",
  "unable_to_access",
  "keycloak_token_invalid",
  "invalid_field",
  "wrong_product",
  // Entries have numeric codes: too few picks, a wrong amount, no session, not verified, not offered here.
  "101",
  "102",
  "120",
  "121",
  "400",
];

const mayBeDueToRepetition = ({ error_codes }: GenericError) =>
  !error_codes.some((code) => unrelatedToFirstRequest.includes(code));

const transactionsOf = <Transaction>(outcome: PaymentOutcome<Transaction>) =>
  outcome.status === "done" ? outcome.transactions : [];

/** Without a valid session the service has done nothing, and a search would fail, too. */
const lacksSession = ({ refusal }: { refusal?: GenericError }) =>
  refusal?.status === HTTP_UNAUTHORIZED || !currentUser.getState().session?.access_token;

type AttemptResult<Transaction> = {
  outcome: PaymentOutcome<Transaction>;
  /** Runs after the outcome was returned. */
  findDuplicates?: () => Promise<PaymentOutcome<Transaction>>;
};

const lockKind = ([kind]: PaymentIntent, work: () => Promise<void>) =>
  otherTabs.withLock(`money: ${kind}`, work, { lockTimeout: LOCK_TIMEOUT });

/** Resolves when no payment of this kind is running, here or in another tab. */
export const waitUntilIdle = (intent: PaymentIntent) => lockKind(intent, async () => {});

/** Runs only one attempt of a kind at a time, in all tabs together. */
const runAttempt = <Transaction>(
  operation: PaymentOperation<Transaction>,
  pending: PendingIntent,
  run: () => Promise<AttemptResult<Transaction>>,
) =>
  new Promise<OutcomeWithNotice<Transaction>>((resolve, reject) => {
    const { intent, idOf = () => undefined, onSettled, requiresAction = () => false } = operation;
    const idsOf = (outcome: PaymentOutcome<Transaction>) =>
      transactionsOf(outcome).flatMap((transaction) => idOf(transaction) ?? []);
    const isContinued = (outcome: PaymentOutcome<Transaction>) => transactionsOf(outcome).some(requiresAction);
    const settle = (outcome: PaymentOutcome<Transaction>) =>
      resolve({ ...outcome, notice: noticeOf(intent, pending.record, outcome.status) });
    const runToEnd = async () => {
      const { outcome, findDuplicates } = await run();
      if (outcome.status === "done" || outcome.status === "refused") {
        onSettled?.(outcome);
        await pending.noteOutcome(isContinued(outcome) ? undefined : outcome.status, idsOf(outcome));
      }
      if ("refusal" in outcome && outcome.refusal) await pending.noteRefusal(outcome.refusal);
      settle(outcome);
      const all = (await findDuplicates?.()) ?? outcome;
      const times = transactionsOf(all).length;
      const isAcknowledged =
        all !== outcome && times && !(await pending.noteOutcome(isContinued(all) ? undefined : "done", idsOf(all)));
      if (isAcknowledged) await acknowledgedTransactions.remember(idsOf(all));
      if (times > 1) duplicatePayments.report({ kind: intent[0], times });
    };
    preventReload(() => lockKind(intent, runToEnd)).catch((error) =>
      error instanceof LockTimeoutError ? settle(unknownOutcome()) : reject(error),
    );
  });

/**
 * Everything that moves money must go through here. One intent is one payment, whatever the network does: after a lost response, and
 * before every new request, this searches for what an earlier request has done. Fails only with a `SignedOutError`.
 */
export function moveMoney<Transaction>(
  operation: PaymentOperation<Transaction>,
): Promise<OutcomeWithNotice<Transaction>> {
  const { foundWithin = 0, newPaymentAfter, cancelUnfinished, mayFollowSuccess } = operation;
  const runForUser = bindToCurrentUser();
  const pay = async () => {
    const pending = await beginIntent(operation.intent, operation.details, runForUser);
    startedPayments.setState((count) => count + 1);
    const { send, search } = createAttempt(operation, runForUser, pending);
    return runAttempt(operation, pending, async () => {
      const before = await pending.readState();
      // The user pressed twice, and the other press has already sent the payment and shown its outcome.
      if (before === "ended")
        return { outcome: await search({ duration: foundWithin, maxAge: newPaymentAfter, withAcknowledged: true }) };
      if (before === "sent") {
        const findEarlier = () =>
          search({ duration: Math.max(foundWithin, pending.remainingProcessingTime()), maxAge: newPaymentAfter });
        let earlier = await findEarlier();
        const unfinished = earlier.status === "refused" ? earlier.transactions : [];
        // The user may have finished it at the last moment.
        if (await runForUser(async () => cancelUnfinished?.(unfinished))) earlier = await findEarlier();
        if (earlier.status === "done" || earlier.status === "unknown") return { outcome: earlier };
        if (newPaymentAfter !== undefined && pending.age() > newPaymentAfter) pending.startFresh();
      }
      // The app may have been closed before it sent the request, perhaps days ago.
      if (before === "unsent") pending.startFresh();
      try {
        await runForUser(requireValidSession);
      } catch (error) {
        if (!(error instanceof SessionNotRefreshedError)) throw error;
        // Nothing was sent. The session notice tells the user why.
        return { outcome: { status: "refused", transactions: [] } };
      }
      await pending.noteSending();
      const answered = await send();
      if (!answered) return { outcome: await search({ duration: foundWithin }) };
      if (answered.status === "done")
        return { outcome: answered, findDuplicates: () => search({ duration: DUPLICATE_WATCH }) };
      if (answered.status !== "refused" || lacksSession(answered)) return { outcome: answered };
      const { refusal } = answered;
      if (refusal && !mayBeDueToRepetition(refusal)) return { outcome: answered };
      // Browsers and phones may repeat a request on their own, and the repetition may be rejected because the first one succeeded.
      const found = await search({ duration: refusal && mayFollowSuccess?.(refusal) ? foundWithin : 0 });
      if (found.status === "unknown") return { outcome: { ...found, refusal } };
      return { outcome: found.status === "done" ? found : answered };
    });
  };
  return countPending(() => runForUser(pay));
}

/** The `send` of an operation that is only passed to `findOutcome`. */
export const neverSent = () => Promise.reject(new Error("Only looked for"));

/** Searches for the outcome of a pending intent without sending anything. Returns undefined if the intent isn't pending. */
export function findOutcome<Transaction>(
  operation: PaymentOperation<Transaction>,
): Promise<OutcomeWithNotice<Transaction> | undefined> {
  const runForUser = bindToCurrentUser();
  return runForUser(async () => {
    const pending = await findPendingIntent(operation.intent, runForUser);
    if (!pending) return;
    const { search } = createAttempt(operation, runForUser, pending);
    return runAttempt(operation, pending, async () => {
      // While this waited for the lock, another press may have sent the payment, and the user may have read the outcome.
      const isPending = await pending.readAgain();
      if (isPending && !pending.record.sentAt) return { outcome: { status: "missing" } };
      const hasResponse = pending.record.endedAt !== undefined;
      const duration = Math.max(operation.foundWithin ?? 0, hasResponse ? 0 : pending.remainingProcessingTime());
      return { outcome: await search({ duration, withAcknowledged: !isPending }) };
    });
  });
}
