import { otherTabs } from "../../device/tabs/tabs";
import { LockTimeoutError } from "../../device/tabs/types";
import type { GenericError } from "../rest/errors";
import { askForThisUser } from "../stores/userData";
import { currentUser } from "../user";
import { requireValidSession, SessionNotRenewedError } from "../validSession";
import { repetitions, startedPayments, whileMoneyMoves, whilePending } from "./activity";
import { attempt } from "./parts/attempt";
import { beginIntent, findPendingIntent, noticeOf, type PendingIntent } from "./parts/pendingIntents";
import { acknowledgedEffects } from "./parts/rememberedIds";
import { type Movement, type Noticed, type PaymentIntent, type PaymentOutcome, unknownOutcome } from "./types";

/** The longest time in ms that a payment waits for others of its kind, which may have the same intent. */
const LOCK_TIMEOUT = 90_000;

/** How long to keep looking for a duplicate after the outcome was returned, in ms. */
const DUPLICATE_WATCH = 5000;

const HTTP_UNAUTHORIZED = 401;

/**
 * Errors that depend only on the account or the request's data. All others, like insufficient funds, a reached limit or a declined
 * card, may be the answer to the network's repetition of a request that the service has already carried out.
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

const mayAnswerRepetition = ({ error_codes }: GenericError) =>
  !error_codes.some((code) => unrelatedToFirstRequest.includes(code));

const effectsOf = <Effect>(outcome: PaymentOutcome<Effect>) => (outcome.status === "done" ? outcome.effects : []);

/** Without a valid session the service has done nothing, and a search would fail, too. */
const lacksSession = ({ refusal }: { refusal?: GenericError }) =>
  refusal?.status === HTTP_UNAUTHORIZED || !currentUser.getState().session?.access_token;

type AttemptResult<Effect> = {
  outcome: PaymentOutcome<Effect>;
  /** Runs after the outcome was returned. */
  findDuplicates?: () => Promise<PaymentOutcome<Effect>>;
};

const lockKind = ([kind]: PaymentIntent, work: () => Promise<void>) =>
  otherTabs.withLock(`money: ${kind}`, work, { lockTimeout: LOCK_TIMEOUT });

/** Resolves when no payment of this kind is running, here or in another tab. */
export const untilNoneRunning = (intent: PaymentIntent) => lockKind(intent, async () => {});

/** Runs only one attempt of a kind at a time, in all tabs together. */
const runAttempt = <Effect>(
  movement: Movement<Effect>,
  pending: PendingIntent,
  run: () => Promise<AttemptResult<Effect>>,
) =>
  new Promise<Noticed<Effect>>((resolve, reject) => {
    const { intent, idOf = () => undefined, noteEnd, leadsOn = () => false } = movement;
    const idsOf = (outcome: PaymentOutcome<Effect>) => effectsOf(outcome).flatMap((effect) => idOf(effect) ?? []);
    const isContinued = (outcome: PaymentOutcome<Effect>) => effectsOf(outcome).some(leadsOn);
    const settle = (outcome: PaymentOutcome<Effect>) =>
      resolve({ ...outcome, notice: noticeOf(intent, pending.record, outcome.status) });
    const runToEnd = async () => {
      const { outcome, findDuplicates } = await run();
      if (outcome.status === "done" || outcome.status === "refused") {
        noteEnd?.(outcome);
        await pending.noteEnd(isContinued(outcome) ? undefined : outcome.status, idsOf(outcome));
      }
      if ("refusal" in outcome && outcome.refusal) await pending.noteRefusal(outcome.refusal);
      settle(outcome);
      const all = (await findDuplicates?.()) ?? outcome;
      const times = effectsOf(all).length;
      const isAcknowledged =
        all !== outcome && times && !(await pending.noteEnd(isContinued(all) ? undefined : "done", idsOf(all)));
      if (isAcknowledged) await acknowledgedEffects.remember(idsOf(all));
      if (times > 1) repetitions.tell({ kind: intent[0], times });
    };
    whileMoneyMoves(() => lockKind(intent, runToEnd)).catch((error) =>
      error instanceof LockTimeoutError ? settle(unknownOutcome()) : reject(error),
    );
  });

/**
 * Everything that moves money must go through here. One intent is one payment, whatever the network does: after a lost answer, and
 * before every new request, this searches for what an earlier request has done. Fails only with a `SignedOutError`.
 */
export function moveMoney<Effect>(movement: Movement<Effect>): Promise<Noticed<Effect>> {
  const { foundWithin = 0, repeatedAfter, takeBack, mayBeEcho } = movement;
  const ask = askForThisUser();
  const pay = async () => {
    const pending = await beginIntent(movement.intent, movement.details, ask);
    startedPayments.setState((count) => count + 1);
    const { send, search } = attempt(movement, ask, pending);
    return runAttempt(movement, pending, async () => {
      const before = await pending.look();
      // The user pressed twice, and the other press has already sent the payment and shown its outcome.
      if (before === "ended")
        return { outcome: await search({ patience: foundWithin, oldest: repeatedAfter, withAcknowledged: true }) };
      if (before === "sent") {
        const findEarlier = () =>
          search({ patience: Math.max(foundWithin, pending.unsettled()), oldest: repeatedAfter });
        let earlier = await findEarlier();
        const unfinished = earlier.status === "refused" ? earlier.effects : [];
        // The user may have finished it at the last moment.
        if (await ask(async () => takeBack?.(unfinished))) earlier = await findEarlier();
        if (earlier.status === "done" || earlier.status === "unknown") return { outcome: earlier };
        if (repeatedAfter !== undefined && pending.age() > repeatedAfter) pending.startFresh();
      }
      // The app may have been closed before it sent the request, perhaps days ago.
      if (before === "unsent") pending.startFresh();
      try {
        await ask(requireValidSession);
      } catch (error) {
        if (!(error instanceof SessionNotRenewedError)) throw error;
        // Nothing was sent. The session notice tells the user why.
        return { outcome: { status: "refused", effects: [] } };
      }
      await pending.noteSending();
      const answered = await send();
      if (!answered) return { outcome: await search({ patience: foundWithin }) };
      if (answered.status === "done")
        return { outcome: answered, findDuplicates: () => search({ patience: DUPLICATE_WATCH }) };
      if (answered.status !== "refused" || lacksSession(answered)) return { outcome: answered };
      const { refusal } = answered;
      if (refusal && !mayAnswerRepetition(refusal)) return { outcome: answered };
      // Browsers and phones may repeat a request on their own, and the repetition may be rejected because the first one succeeded.
      const found = await search({ patience: refusal && mayBeEcho?.(refusal) ? foundWithin : 0 });
      if (found.status === "unknown") return { outcome: { ...found, refusal } };
      return { outcome: found.status === "done" ? found : answered };
    });
  };
  return whilePending(() => ask(pay));
}

/** The `send` of a movement that is only passed to `findOutcome`. */
export const neverSent = () => Promise.reject(new Error("Only looked for"));

/** Searches for the outcome of a pending intent without sending anything. Returns undefined if the intent isn't pending. */
export function findOutcome<Effect>(movement: Movement<Effect>): Promise<Noticed<Effect> | undefined> {
  const ask = askForThisUser();
  return ask(async () => {
    const pending = await findPendingIntent(movement.intent, ask);
    if (!pending) return;
    const { search } = attempt(movement, ask, pending);
    return runAttempt(movement, pending, async () => {
      // While this waited for the lock, another press may have sent the payment, and the user may have read the outcome.
      const isPending = await pending.readAgain();
      if (isPending && !pending.record.sentAt) return { outcome: { status: "missing" } };
      const isAnswered = pending.record.endedAt !== undefined;
      const patience = Math.max(movement.foundWithin ?? 0, isAnswered ? 0 : pending.unsettled());
      return { outcome: await search({ patience, withAcknowledged: !isPending }) };
    });
  });
}
