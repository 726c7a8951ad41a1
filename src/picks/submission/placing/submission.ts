import { onceForOpening } from "../../../foundation/effects/onceForOpening";
import { logger } from "../../../foundation/logging/logger";
import { exceeds } from "../../../foundation/money/money";
import { findUnreadOutcome, type OutcomeNotifier } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent } from "../../../foundation/money/types";
import { clearWithUser, UserLeftError } from "../../../foundation/stores/userData";
import { navigate } from "../../../frame/navigation/navigationRef";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { addEntry, CreateEntryTimeout, EntryOutcomeUnknownError, failureOf, noticeOf } from "./addEntry";
import { describeFailure, type FailureInfo, hasInvalidProjections } from "./describeFailure";
import { entryMovement, intentOf, readAsked, readIntent } from "./entryMovement";
import { contentOf, type PlacedEntry } from "./findEntries";
import { readWantedEntry, type WantedEntry } from "./wantedEntry";

export type Outcome = {
  /** For the message that shows it. */
  notices?: readonly OutcomeNotice[];
  /** While nobody knows whether an earlier copy of the request has placed the entry: what holds if none has. */
  refusal?: FailureInfo;
} & (
  | { is: "placed"; entries: readonly PlacedEntry[]; toWin: number; numberOfPicks: number }
  | { is: "processing"; entryId: string; toWin: number }
  | { is: "outdated" }
  | ({ is: "failed" } & FailureInfo)
);

/** What Dynamic play promised holds for the whole amount. Groups may take a part of it. */
function toWinOf({ gameMode, toWin, amount }: PlacedEntry, notice: OutcomeNotice) {
  const asked = readAsked(notice);
  const isPart = !!amount && exceeds(asked.amount, amount);
  return (gameMode !== "PERFECT" && !isPart && asked.highestToWin) || (toWin ?? 0);
}

function describePlaced(entries: readonly PlacedEntry[], notice: OutcomeNotice): Outcome {
  const numberOfPicks = readIntent(notice.intent).picks.length;
  return { is: "placed", notices: [notice], entries, toWin: toWinOf(entries[0], notice), numberOfPicks };
}

function tellFailure(error: unknown): Outcome {
  logger.warn("[SubmitEntry]", error);
  return { is: "failed", ...describeFailure(error) };
}

async function place(wanted: WantedEntry): Promise<Outcome> {
  try {
    const { entries, notice } = await addEntry(wanted);
    return describePlaced(entries, notice);
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    const notice = noticeOf(error);
    const notices = notice && [notice];
    const failure = tellFailure(error);
    if (hasInvalidProjections(error)) return { is: "outdated", notices };
    if (notice && error instanceof CreateEntryTimeout)
      return { is: "processing", notices, entryId: error.response.id, toWin: toWinOf(error.response, notice) };
    const reason = error instanceof EntryOutcomeUnknownError ? error.refusal : undefined;
    return { ...failure, notices, refusal: reason && describeFailure(reason) };
  }
}

/** What is being placed now, by its content. Who presses for the same again, on another screen, waits for the same end. */
const underWay = new Map<string, Promise<Outcome>>();
clearWithUser(() => underWay.clear());

async function placeOnce(wanted: WantedEntry) {
  const content = intentOf(contentOf(wanted)).join();
  const outcome = underWay.get(content) ?? place(wanted);
  underWay.set(content, outcome);
  try {
    return await outcome;
  } finally {
    if (underWay.get(content) === outcome) underWay.delete(content);
  }
}

/** Places what the slip holds when the screen opens. Fails only when the user has left. */
export const submission = onceForOpening(async (amount: number) => {
  const wanted = readWantedEntry(amount);
  if (!wanted) return tellFailure(new Error("The slip holds nothing that can be placed"));
  const outcome = await placeOnce(wanted);
  readMoneyAgain();
  return outcome;
});

/** Finds what has become of an entry that was pressed for earlier. Undefined while nobody knows, and once the user has read it. */
export async function findEntryOutcome(intent: PaymentIntent, refusal?: FailureInfo): Promise<Outcome | undefined> {
  const content = readIntent(intent);
  const end = await findUnreadOutcome(intent, () => entryMovement(content));
  if (!end) return;
  readMoneyAgain();
  if (end.is !== "done") {
    // By now it would have been found.
    const failure = tellFailure(end.is === "missing" ? undefined : failureOf(end));
    return { ...failure, ...refusal, notices: [end.notice] };
  }
  const entries = end.effects.filter((entry) => entry !== null);
  // One that stands but can't be read will be told later.
  return entries.length ? describePlaced(entries, end.notice) : undefined;
}

/** For entries that ended while nobody looked. */
export const entryNotifier: OutcomeNotifier = async (intents) => {
  for (const intent of intents) {
    const outcome = await findEntryOutcome(intent);
    if (outcome) return () => navigate("SubmitEntry", { outcome });
  }
};
