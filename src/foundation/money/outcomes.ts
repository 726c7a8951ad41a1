import { exclusion } from "../exclusion";
import { logger } from "../logging/logger";
import { GenericError } from "../rest/errors";
import { UserLeftError } from "../stores/userData";
import { findOutcome, untilNoneUnderWay } from "./moveMoney";
import { acknowledgedEffects } from "./parts/acknowledgedEffects";
import { askForThisUser } from "./parts/askForThisUser";
import {
  dropExpired,
  findPendingIntent,
  listPendingIntents,
  noticeOf,
  type PendingIntent,
} from "./parts/pendingIntents";
import { rememberedIds } from "./parts/rememberedIds";
import type { Movement, Noticed, OutcomeNotice, PaymentIntent } from "./types";

/** What the user reads while the outcome could still turn out otherwise. */
const toldAs = { done: "done", requested: "done", refused: "refused", missing: "refused", unknown: "" } as const;

/** What the user has read of which attempts, also in another tab. */
const acknowledgedAttempts = rememberedIds("readPayments");
const attemptOf = ({ intent: [kind], sentAt, shown }: OutcomeNotice) => `${kind} ${sentAt} ${toldAs[shown]}`;

/** Whether the user has read the same of all these payments, or whatever came of an unknown one, in another message. */
export async function areAcknowledged(notices: readonly OutcomeNotice[]) {
  const known = await acknowledgedAttempts.list();
  return notices.length > 0 && notices.every((notice) => known.some((read) => read.startsWith(attemptOf(notice))));
}

/**
 * The user has read what a message says of these payments. With that a known outcome is closed, and the same press is a new
 * payment. Messages don't call it when they open, but once they were read: `useAcknowledge` does so for screens and sheets,
 * and a toast's `onRead`.
 */
export async function markAcknowledged(...notices: readonly OutcomeNotice[]) {
  const ask = askForThisUser();
  try {
    for (const notice of notices) {
      const { intent, sentAt, shown } = notice;
      const pending = await findPendingIntent(intent, ask);
      // The same was pressed for again since this was shown, and is under way.
      if (!pending || pending.held.sentAt !== sentAt || shown === "unknown") continue;
      await acknowledgedAttempts.remember([attemptOf(notice)]);
      if (shown === "done" || shown === "refused") {
        await acknowledgedEffects.remember(pending.held.ids ?? []);
        await pending.forget();
      } else await pending.noteTold(toldAs[shown]);
    }
  } catch (error) {
    if (!(error instanceof UserLeftError)) throw error;
  }
}

/** Those for which the last look had no answer. However old they are, their outcome may still be found. */
const unanswered = new Set<string>();

/**
 * Finds an outcome that the user hasn't read, or has read otherwise. Undefined while nobody knows it. `movementOf` learns
 * whether the request was answered.
 */
export async function findUnreadOutcome<Effect>(
  intent: PaymentIntent,
  movementOf: (isAnswered: boolean) => Movement<Effect>,
): Promise<Noticed<Effect> | undefined> {
  const ask = askForThisUser();
  await ask(() => untilNoneUnderWay(intent));
  const pending = await findPendingIntent(intent, ask);
  if (!pending?.held.sentAt) return;
  const { told, endedAt, end: answer, refusal } = pending.held;
  const isAnswered = endedAt !== undefined;
  const movement = movementOf(isAnswered);
  // What was taken off the device then may stand there again by now, for the next payment.
  const found = await findOutcome(isAnswered ? { ...movement, noteEnd: undefined } : movement);
  if (found?.is === "unknown" && found.isUnanswered) unanswered.add(String(intent));
  else unanswered.delete(String(intent));
  const isStillPending = !!(await findPendingIntent(intent, ask));
  if (!isStillPending || !found) return;
  // A clear answer holds, whatever can be found of it now, and so does a refusal that followed from no earlier success.
  const isVague = found.is === "unknown" || found.is === "missing";
  const end = answer ?? (refusal && found.is === "missing" ? "refused" : undefined);
  const outcome: Noticed<Effect> =
    end && isVague ? { is: end, effects: [], notice: { ...found.notice, shown: end } } : found;
  // The notice of an excluded account says why nothing came of it.
  const isExplained = exclusion.getState() && outcome.is !== "done";
  if (outcome.is === "unknown" || isExplained) return;
  if (outcome.is === "refused" && refusal)
    outcome.refusal ??= new GenericError("", { error_code: refusal.error_code }, refusal.error_codes);
  if (told !== (outcome.is === "done" ? "done" : "refused")) return outcome;
  await pending.forget();
}

/** Returns all pending payments of a kind that were sent, the newest first. */
export async function listPending(
  kind: string,
  isMeant = (_: PendingIntent["held"]) => true,
): Promise<OutcomeNotice[]> {
  const pending = await listPendingIntents(askForThisUser());
  return pending
    .filter(({ intent, held }) => intent[0] === kind && held.sentAt !== undefined && isMeant(held))
    .map(({ intent, held }) => noticeOf(intent, held, "unknown"))
    .reverse();
}

/** Returns those that were answered and not acknowledged. */
export const listUnacknowledged = (kind: string) =>
  listPending(kind, ({ endedAt, told }) => endedAt !== undefined && !told);

/** Looks for the outcomes of these, and returns the function that shows one; undefined when there is nothing to show. */
export type OutcomeNotifier = (intents: PaymentIntent[]) => Promise<(() => void) | undefined>;

/** One for each kind whose outcome the user must read. The folder that moves the money provides it. */
export const outcomeNotifiers: Partial<Record<string, OutcomeNotifier>> = {};

/**
 * Shows the first outcome that the user hasn't read: the app may have been closed, the answer lost, or the message covered.
 * `canShow` says whether the user is still where nothing else is going on. Returns whether any payment is still pending.
 */
export async function notifyOfOutcomes(canShow: () => boolean) {
  const ask = askForThisUser();
  try {
    const pending = await listPendingIntents(ask);
    for (const [kind, findUnread] of Object.entries(outcomeNotifiers)) {
      const intents = pending.map(({ intent }) => intent).filter(([itsKind]) => itsKind === kind);
      if (!intents.length) continue;
      const show = await findUnread?.(intents);
      if (!canShow()) return true;
      if (show) {
        show();
        return true;
      }
      await dropExpired(
        intents.filter((intent) => !unanswered.has(String(intent))),
        ask,
      );
    }
    const left = await listPendingIntents(ask);
    return left.some(({ intent: [kind] }) => kind in outcomeNotifiers);
  } catch (error) {
    if (error instanceof UserLeftError) return false;
    logger.warn("[Money]", "The outcomes of payments can't be found", error);
    return true;
  }
}
