import type { Alerts } from "../../../design/sheets/useAlerts";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { onceForOpening } from "../../../foundation/effects/onceForOpening";
import { logger } from "../../../foundation/logging/logger";
import { exceeds } from "../../../foundation/money/money";
import { findNews, noteHeard, type Teller } from "../../../foundation/money/telling";
import { clearWithUser, UserLeftError } from "../../../foundation/stores/userData";
import { navigate } from "../../../frame/navigation/navigationRef";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { addEntry, CreateEntryTimeout, EntryOutcomeUnknownError } from "./addEntry";
import { describeFailure, type FailureInfo, hasInvalidProjections } from "./describeFailure";
import { entryMovement, readWish, wishOf } from "./entryMovement";
import { contentOf, type PlacedEntry } from "./findEntries";
import { followUp } from "./followUps";
import { readWantedEntry, type WantedEntry } from "./wantedEntry";

export type Outcome =
  | { is: "placed"; entryId: string; toWin: number; numberOfPicks: number }
  | { is: "processing"; entryId: string; toWin: number }
  | { is: "outdated" }
  | ({ is: "failed" } & FailureInfo);

/** What Dynamic play promised holds for the whole amount. Groups may take a part of it. */
function toWinOf({ gameMode, toWin, amount }: PlacedEntry, wanted: WantedEntry) {
  const isPart = !!amount && exceeds(wanted.amount, amount);
  return (gameMode !== "PERFECT" && !isPart && wanted.highestToWin) || (toWin ?? 0);
}

/** Whether the end of the entry is still open, which is told once it is known. */
const isOpen = (error: unknown) => error instanceof CreateEntryTimeout || error instanceof EntryOutcomeUnknownError;

function tellFailure(error: unknown): Outcome {
  logger.warn("[SubmitEntry]", error);
  KivoAnalytics.trackScreenView("Submit Entry - Error");
  return hasInvalidProjections(error) ? { is: "outdated" } : { is: "failed", ...describeFailure(error) };
}

async function place(wanted: WantedEntry, alerts: Alerts): Promise<Outcome> {
  const wish = wishOf(contentOf(wanted));
  try {
    const entries = await addEntry(wanted);
    void noteHeard(wish, "done");
    for (const entry of entries) followUp(entry, wanted, alerts);
    const [entry] = entries;
    return { is: "placed", entryId: entry.id, toWin: toWinOf(entry, wanted), numberOfPicks: wanted.picks.length };
  } catch (error) {
    if (error instanceof UserLeftError) throw error;
    void noteHeard(wish, isOpen(error) ? "unknown" : "refused");
    const failure = tellFailure(error);
    if (!(error instanceof CreateEntryTimeout)) return failure;
    return { is: "processing", entryId: error.response.id, toWin: toWinOf(error.response, wanted) };
  }
}

/** What is being placed now, by its content. Who presses for the same again, on another screen, waits for the same end. */
const underWay = new Map<string, Promise<Outcome>>();
clearWithUser(() => underWay.clear());

async function placeOnce(wanted: WantedEntry, alerts: Alerts) {
  const content = wishOf(contentOf(wanted)).join();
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
  if (outcome.is === "outdated") returnToSlip();
  return outcome;
});

/** For entries that ended while nobody looked. */
export const entryTeller: Teller = async (wishes) => {
  for (const wish of wishes) {
    const content = readWish(wish);
    const end = await findNews(wish, () => entryMovement(content));
    const [entry] = end?.is === "done" ? end.effects : [];
    // One that stands but can't be read will be told later.
    if (!end || (end.is === "done" && !entry)) continue;
    const outcome: Outcome = entry
      ? { is: "placed", entryId: entry.id, toWin: entry.toWin ?? 0, numberOfPicks: content.picks.length }
      : { is: "failed", ...describeFailure(undefined) };
    return () => {
      navigate("SubmitEntry", { outcome });
      void noteHeard(wish, end.is);
    };
  }
};
