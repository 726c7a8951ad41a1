import { otherPages } from "../../device/otherTabs/otherTabs";
import { LockTimeoutError } from "../../device/otherTabs/types";
import type { GenericError } from "../rest/errors";
import { currentUser } from "../user";
import { needValidSession, SessionNotRenewedError } from "../validSession";
import { begunPayments, whileAwaited, whileMoneyMoves } from "./moving";
import { acknowledgedEffects } from "./parts/acknowledgedEffects";
import { askForThisUser } from "./parts/askForThisUser";
import { attempt } from "./parts/attempt";
import { beginIntent, findPendingIntent, noticeOf, type PendingIntent } from "./parts/pendingIntents";
import { mayAnswerRepetition } from "./refusals";
import { repetitions } from "./repetitions";
import { type Movement, type Noticed, type PaymentIntent, type PaymentOutcome, unknownOutcome } from "./types";

/** The longest time in ms that a press waits for others of its kind, which may be for the same intent. */
const LONGEST_WAIT = 90_000;

/** How long to keep looking for a duplicate after the outcome was returned, in ms. */
const DUPLICATE_WATCH = 5000;

const HTTP_UNAUTHORIZED = 401;

const effectsOf = <Effect>(outcome: PaymentOutcome<Effect>) => (outcome.is === "done" ? outcome.effects : []);

/** Without a session nothing was carried out, and nobody could look. */
const isForWantOfSession = ({ refusal }: { refusal?: GenericError }) =>
  refusal?.status === HTTP_UNAUTHORIZED || !currentUser.getState().session?.access_token;

type Work<Effect> = {
  outcome: PaymentOutcome<Effect>;
  /** Goes on once the outcome is returned. */
  findDuplicates?: () => Promise<PaymentOutcome<Effect>>;
};

const takeTurn = ([kind]: PaymentIntent, work: () => Promise<void>) =>
  otherPages.takeTurn(`money: ${kind}`, work, { waitsAtMost: LONGEST_WAIT });

/** Waits until no press of this kind is under way, here or in another tab. */
export const untilNoneUnderWay = (intent: PaymentIntent) => takeTurn(intent, async () => {});

/** Runs one attempt of a kind at a time, over all tabs. */
const inTurn = <Effect>(movement: Movement<Effect>, pending: PendingIntent, work: () => Promise<Work<Effect>>) =>
  new Promise<Noticed<Effect>>((resolve, reject) => {
    const { intent, idOf = () => undefined, noteEnd, leadsOn = () => false } = movement;
    const idsOf = (outcome: PaymentOutcome<Effect>) => effectsOf(outcome).flatMap((effect) => idOf(effect) ?? []);
    const goesOn = (outcome: PaymentOutcome<Effect>) => effectsOf(outcome).some(leadsOn);
    const settle = (outcome: PaymentOutcome<Effect>) =>
      resolve({ ...outcome, notice: noticeOf(intent, pending.held, outcome.is) });
    const workToTheEnd = async () => {
      const { outcome, findDuplicates } = await work();
      if (outcome.is === "done" || outcome.is === "refused") {
        noteEnd?.(outcome);
        await pending.noteEnd(goesOn(outcome) ? undefined : outcome.is, idsOf(outcome));
      }
      if ("refusal" in outcome && outcome.refusal) await pending.noteRefusal(outcome.refusal);
      settle(outcome);
      const all = (await findDuplicates?.()) ?? outcome;
      const times = effectsOf(all).length;
      const isAcknowledged =
        all !== outcome && times && !(await pending.noteEnd(goesOn(all) ? undefined : "done", idsOf(all)));
      if (isAcknowledged) await acknowledgedEffects.remember(idsOf(all));
      if (times > 1) repetitions.tell({ kind: intent[0], times });
    };
    whileMoneyMoves(() => takeTurn(intent, workToTheEnd)).catch((error) =>
      error instanceof LockTimeoutError ? settle(unknownOutcome()) : reject(error),
    );
  });

/**
 * The way for everything that moves money. One intent is one payment, whatever the network does: what may have been sent is
 * looked for after a lost answer, and again before it is sent anew. Fails only with a `UserLeftError`.
 */
export function moveMoney<Effect>(movement: Movement<Effect>): Promise<Noticed<Effect>> {
  const { foundWithin = 0, repeatedAfter, takeBack, mayBeEcho } = movement;
  const ask = askForThisUser();
  const pay = async () => {
    const pending = await beginIntent(movement.intent, movement.details, ask);
    begunPayments.setState((count) => count + 1);
    const { send, search } = attempt(movement, ask, pending);
    return inTurn(movement, pending, async () => {
      const before = await pending.look();
      // Two presses for one intent: the other one has sent it, and its user knows the outcome by now.
      if (before === "ended")
        return { outcome: await search({ patience: foundWithin, oldest: repeatedAfter, withAcknowledged: true }) };
      if (before === "sent") {
        const findEarlier = () =>
          search({ patience: Math.max(foundWithin, pending.unsettled()), oldest: repeatedAfter });
        let earlier = await findEarlier();
        const unfinished = earlier.is === "refused" ? earlier.effects : [];
        // It may have been finished at the last moment.
        if (await ask(async () => takeBack?.(unfinished))) earlier = await findEarlier();
        if (earlier.is === "done" || earlier.is === "unknown") return { outcome: earlier };
        if (repeatedAfter !== undefined && pending.age() > repeatedAfter) pending.beginAnew();
      }
      // The app may have ended days ago, before it was sent.
      if (before === "unsent") pending.beginAnew();
      try {
        await ask(needValidSession);
      } catch (error) {
        if (!(error instanceof SessionNotRenewedError)) throw error;
        // Nothing was sent. The user reads that it came to nothing, and why.
        return { outcome: { is: "refused", effects: [] } };
      }
      await pending.noteSending();
      const answered = await send();
      if (!answered) return { outcome: await search({ patience: foundWithin }) };
      if (answered.is === "done")
        return { outcome: answered, findDuplicates: () => search({ patience: DUPLICATE_WATCH }) };
      if (answered.is !== "refused" || isForWantOfSession(answered)) return { outcome: answered };
      const { refusal } = answered;
      if (refusal && !mayAnswerRepetition(refusal)) return { outcome: answered };
      // Browsers and phones repeat a request by themselves. The repetition may be refused for what the first has done.
      const found = await search({ patience: refusal && mayBeEcho?.(refusal) ? foundWithin : 0 });
      if (found.is === "unknown") return { outcome: { ...found, refusal } };
      return { outcome: found.is === "done" ? found : answered };
    });
  };
  return whileAwaited(() => ask(pay));
}

/** Stands in for the request of a movement that is only looked for. */
export const neverSent = () => Promise.reject(new Error("Only looked for"));

/** Finds the outcome of an intent that is still pending. Sends nothing. Undefined when none is. */
export function findOutcome<Effect>(movement: Movement<Effect>): Promise<Noticed<Effect> | undefined> {
  const ask = askForThisUser();
  return ask(async () => {
    const pending = await findPendingIntent(movement.intent, ask);
    if (!pending) return;
    const { search } = attempt(movement, ask, pending);
    return inTurn(movement, pending, async () => {
      // While this waited for its turn, another press may have sent it, and its user read the outcome.
      const isPending = await pending.readAgain();
      if (isPending && !pending.held.sentAt) return { outcome: { is: "missing" } };
      const isAnswered = pending.held.endedAt !== undefined;
      const patience = Math.max(movement.foundWithin ?? 0, isAnswered ? 0 : pending.unsettled());
      return { outcome: await search({ patience, withAcknowledged: !isPending }) };
    });
  });
}
