import { onceForOpening } from "../../../foundation/effects/onceForOpening";
import { logger } from "../../../foundation/logging/logger";
import { exceeds } from "../../../foundation/money/money";
import { findUnreadOutcome, type OutcomeNotifier } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent } from "../../../foundation/money/types";
import { clearWithUser, UserLeftError } from "../../../foundation/stores/userData";
import { navigate } from "../../../frame/navigation/navigationRef";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { addEntry, CreateEntryTimeout, EntryOutcomeUnknownError, failureOf, noticeOf } from "./addEntry";
import { describeFailure, type FailureInfo, hasInvalidProjections } from "./describeFailure";
import { entryMovement, intentOf, readIntent } from "./entryMovement";
import { contentOf, type PlacedEntry } from "./findEntries";
import { isOnSlip } from "./placedLineup";
import { readWantedEntry, type WantedEntry } from "./wantedEntry";

/** What the service's record of an entry doesn't tell: only the slip knew it. */
export type Asked = Pick<WantedEntry, "amount"> &
  Partial<Pick<WantedEntry, "refferer" | "highestToWin">> & {
    /** The answer to a request of which nobody knew whether an earlier copy had placed the entry. */
    refusal?: FailureInfo;
  };

export type Outcome = {
  /** For the message that shows it. */
  notices?: readonly OutcomeNotice[];
  asked?: Asked;
} & (
  | { is: "placed"; asked: Asked; entries: readonly PlacedEntry[]; toWin: number; numberOfPicks: number }
  | { is: "processing"; entryId: string; toWin: number }
  | { is: "outdated" }
  | ({ is: "failed" } & FailureInfo)
);

/** What Dynamic play promised holds for the whole amount. Groups may take a part of it. */
function toWinOf({ gameMode, toWin, amount }: PlacedEntry, asked: Asked) {
  const isPart = !!amount && exceeds(asked.amount, amount);
  return (gameMode !== "PERFECT" && !isPart && asked.highestToWin) || (toWin ?? 0);
}

function describePlaced(entries: readonly PlacedEntry[], notice: OutcomeNotice, asked: Asked): Outcome {
  const numberOfPicks = readIntent(notice.intent).picks.length;
  return { is: "placed", notices: [notice], asked, entries, toWin: toWinOf(entries[0], asked), numberOfPicks };
}

function tellFailure(error: unknown): Outcome {
  logger.warn("[SubmitEntry]", error);
  return { is: "failed", ...describeFailure(error) };
}

async function place(wanted: WantedEntry): Promise<Outcome> {
  const { amount, highestToWin, refferer } = wanted;
  const asked = { amount, highestToWin, refferer };
  try {
    const { entries, notice } = await addEntry(wanted);
    return describePlaced(entries, notice, asked);
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    const notice = noticeOf(error);
    const reason = error instanceof EntryOutcomeUnknownError && error.refusal;
    const refusal = reason ? describeFailure(reason) : undefined;
    const told = { asked: { ...asked, refusal }, notices: notice && [notice] };
    const failure = tellFailure(error);
    if (hasInvalidProjections(error)) return { ...told, is: "outdated" };
    if (!(error instanceof CreateEntryTimeout)) return { ...failure, ...told };
    return { ...told, is: "processing", entryId: error.response.id, toWin: toWinOf(error.response, asked) };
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
export async function findEntryOutcome(intent: PaymentIntent, known?: Asked): Promise<Outcome | undefined> {
  const content = readIntent(intent);
  const end = await findUnreadOutcome(intent, () => entryMovement(content));
  if (!end) return;
  readMoneyAgain();
  if (end.is !== "done") {
    // By now it would have been found.
    const failure = tellFailure(end.is === "missing" ? undefined : failureOf(end));
    return { ...failure, ...known?.refusal, notices: [end.notice] };
  }
  const entries = end.effects.filter((entry) => entry !== null);
  // One that stands but can't be read will be told later.
  if (!entries.length) return;
  const refferer = isOnSlip(intent) ? useBetslipStore.getState().refferer : undefined;
  return describePlaced(entries, end.notice, known ?? { amount: content.amount, refferer });
}

/** For entries that ended while nobody looked. */
export const entryNotifier: OutcomeNotifier = async (intents) => {
  for (const intent of intents) {
    const outcome = await findEntryOutcome(intent);
    if (outcome) return () => navigate("SubmitEntry", { outcome });
  }
};
