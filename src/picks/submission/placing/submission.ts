import type { Alerts } from "../../../design/sheets/useAlerts";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { onceForOpening } from "../../../foundation/effects/onceForOpening";
import { logger } from "../../../foundation/logging/logger";
import { exceeds } from "../../../foundation/money/money";
import { findUnreadOutcome, markAcknowledged, type OutcomeNotifier } from "../../../foundation/money/outcomes";
import type { OutcomeNotice } from "../../../foundation/money/types";
import { clearWithUser, UserLeftError } from "../../../foundation/stores/userData";
import { navigate } from "../../../frame/navigation/navigationRef";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { addEntry, CreateEntryTimeout, noticeOf } from "./addEntry";
import { describeFailure, type FailureInfo, hasInvalidProjections } from "./describeFailure";
import { entryMovement, intentOf, readIntent } from "./entryMovement";
import { contentOf, type PlacedEntry } from "./findEntries";
import { followUp } from "./followUps";
import { readWantedEntry, type WantedEntry } from "./wantedEntry";

export type Outcome = {
  /** For the message that shows it. */
  notices?: readonly OutcomeNotice[];
} & (
  | { is: "placed"; entryId: string; toWin: number; numberOfPicks: number }
  | { is: "processing"; entryId: string; toWin: number }
  | { is: "outdated" }
  | ({ is: "failed" } & FailureInfo)
);

/** What Dynamic play promised holds for the whole amount. Groups may take a part of it. */
function toWinOf({ gameMode, toWin, amount }: PlacedEntry, wanted: WantedEntry) {
  const isPart = !!amount && exceeds(wanted.amount, amount);
  return (gameMode !== "PERFECT" && !isPart && wanted.highestToWin) || (toWin ?? 0);
}

function tellFailure(error: unknown): Outcome {
  logger.warn("[SubmitEntry]", error);
  KivoAnalytics.trackScreenView("Submit Entry - Error");
  return hasInvalidProjections(error) ? { is: "outdated" } : { is: "failed", ...describeFailure(error) };
}

async function place(wanted: WantedEntry, alerts: Alerts): Promise<Outcome> {
  try {
    const { entries, notice } = await addEntry(wanted);
    for (const entry of entries) followUp(entry, wanted, alerts);
    const [entry] = entries;
    const numberOfPicks = wanted.picks.length;
    return { is: "placed", entryId: entry.id, toWin: toWinOf(entry, wanted), numberOfPicks, notices: [notice] };
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    const notice = noticeOf(error);
    const failure = tellFailure(error);
    if (!(error instanceof CreateEntryTimeout)) return { ...failure, notices: notice && [notice] };
    return { is: "processing", entryId: error.response.id, toWin: toWinOf(error.response, wanted) };
  }
}

/** What is being placed now, by its content. Who presses for the same again, on another screen, waits for the same end. */
const underWay = new Map<string, Promise<Outcome>>();
clearWithUser(() => underWay.clear());

async function placeOnce(wanted: WantedEntry, alerts: Alerts) {
  const content = intentOf(contentOf(wanted)).join();
  const outcome = underWay.get(content) ?? place(wanted, alerts);
  underWay.set(content, outcome);
  try {
    return await outcome;
  } finally {
    if (underWay.get(content) === outcome) underWay.delete(content);
  }
}

type Screen = {
  alerts: Alerts;
  /** The slip's lines have changed. */
  returnToSlip: () => void;
};

/** Places what the slip holds when the screen opens. Fails only when the user has left. */
export const submission = onceForOpening(async (amount: number, { alerts, returnToSlip }: Screen) => {
  const wanted = readWantedEntry(amount);
  if (!wanted) return tellFailure(new Error("The slip holds nothing that can be placed"));
  const outcome = await placeOnce(wanted, alerts);
  readMoneyAgain();
  if (outcome.is === "outdated") {
    // The slip tells what has changed.
    void markAcknowledged(...(outcome.notices ?? []));
    returnToSlip();
  }
  return outcome;
});

/** For entries that ended while nobody looked. */
export const entryNotifier: OutcomeNotifier = async (intents) => {
  for (const intent of intents) {
    const content = readIntent(intent);
    const end = await findUnreadOutcome(intent, () => entryMovement(content));
    const [entry] = end?.is === "done" ? end.effects : [];
    // One that stands but can't be read will be told later.
    if (!end || (end.is === "done" && !entry)) continue;
    const notices = [end.notice];
    const outcome: Outcome = entry
      ? { notices, is: "placed", entryId: entry.id, toWin: entry.toWin ?? 0, numberOfPicks: content.picks.length }
      : { notices, is: "failed", ...describeFailure(undefined) };
    return () => navigate("SubmitEntry", { outcome });
  }
};
