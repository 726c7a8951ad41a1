import { toAsyncIterator } from "../../core/asyncIterator.ts";
import { clock } from "../../core/clock.ts";
import { withMoneyFailureSwitch } from "../../core/failureSwitches.ts";
import { onReset } from "../../core/onReset.ts";
import { defineRequestSwitch, defineSwitch } from "../../core/switches.ts";
import {
  canBeCanceled,
  cancelEntry,
  type Entry,
  entries,
  findEntry,
  notifyEntryUpdate,
  onEntryUpdate,
  rejectEntry,
} from "../../world/picks/entries.ts";
import type * as Api from "../../world/picks/schema.ts";
import { settleEntry } from "../../world/picks/settling.ts";
import { isExcluded } from "../../world/users.ts";
import { type Context, fail, requireUser, throwIfBroken } from "./context.ts";

const cancelSwitch = defineSwitch("fantasy.cancelEntry", [
  "canceled",
  "canceled on the second poll",
  "refused",
  "refused without a message",
  "always requested",
]);

/**
 * How the service responds to requests for one entry and for the list of entries. Both switches also accept a list: one
 * value for each of the next requests. "late" sends the state at the time of the request. "incomplete" omits the lines of
 * one entry, or the newest entry of the list. "settling" settles the newest entry after each page.
 */
const nextEntryRead = defineRequestSwitch("fantasy.getEntry", ["fine", "broken", "incomplete", "late"]);
const nextListRead = defineRequestSwitch("fantasy.listEntries", ["fine", "broken", "incomplete", "settling"]);

const LATE_MS = 5000;

export const requireOwnEntry = (entry: Entry | undefined, context: Context): Entry =>
  entry?.userId === requireUser(context).id ? entry : fail("There is no such entry.");

export const describeEntry = (entry: Entry) => ({ ...entry, canBeCanceled: canBeCanceled(entry) });

/** Subscribes to changes of one of the user's entries. */
export const subscribeToEntry = (field: string, id: string, context: Context, show: (entry: Entry) => unknown) => {
  const user = requireUser(context);
  return toAsyncIterator((report) =>
    onEntryUpdate((entry) => {
      if (entry.id === id && entry.userId === user.id) report({ [field]: show(entry) });
    }),
  );
};

/** Entries that are decided on the second read. */
const processingEntries = new Map<Entry, { reads: number; decide: () => void }>();
onReset(() => processingEntries.clear());

export const decideLater = (entry: Entry, decide: () => void) => processingEntries.set(entry, { reads: 0, decide });

/** Decides an entry that is being processed. Has no effect on others. */
export function decideNow(entry: Entry, state: Api.State) {
  if (entry.state !== "PROCESSING") return;
  processingEntries.delete(entry);
  if (state === "REJECTED")
    return rejectEntry(entry, { reasonCode: 105, reasonText: "This entry could not be placed." });
  entry.state = state;
  notifyEntryUpdate(entry);
}

async function getEntry({ id }: Api.QueryGetEntryArgs, context: Context) {
  const value = nextEntryRead();
  throwIfBroken({ value });
  const entry = findEntry(id);
  if (!entry || entry.userId !== context.user?.id) return null;
  const next = processingEntries.get(entry);
  if (next) {
    next.reads += 1;
    if (next.reads === 2) {
      processingEntries.delete(entry);
      next.decide();
    }
  }
  if (value === "incomplete") return { ...entry, picks: entry.picks.map((pick) => ({ ...pick, projection: null })) };
  if (value !== "late") return describeEntry(entry);
  const snapshot = structuredClone(describeEntry(entry));
  await clock.waitFor(LATE_MS);
  return snapshot;
}

function getFilteredEntriesByPage({ pageable, filter }: Api.QueryGetFilteredEntriesByPageArgs, context: Context) {
  const value = nextListRead();
  throwIfBroken({ value });
  const user = requireUser(context);
  const page = pageable.page ?? 0;
  const size = pageable.size ?? 10;
  const found = entries
    .filter(({ userId }) => userId === user.id)
    .filter(({ status }) => !filter?.status || status === filter.status)
    .filter(({ result }) => !filter?.result || result === filter.result);
  const shown = found.slice(page * size, (page + 1) * size);
  const response = {
    content: shown.map((entry, index) =>
      value === "incomplete" && index === 0 ? null : structuredClone(describeEntry(entry)),
    ),
    currentPage: page,
    totalPages: Math.ceil(found.length / size),
    totalItems: found.length,
  };
  if (value === "settling" && shown[0]) settleEntry(shown[0], "LOSS");
  return response;
}

function cancel({ id }: Api.MutationCancelEntryArgs, context: Context) {
  const entry = requireOwnEntry(findEntry(id), context);
  const { value } = cancelSwitch;
  const refused = (message: string | null) => ({
    id,
    status: "PENDING",
    error: { code: 105, key: "CANCEL_REFUSED", type: "VALIDATION", message },
  });
  if (value === "refused without a message") return refused(null);
  if (isExcluded(requireUser(context))) return refused("You have chosen to take a break.");
  if (value === "refused" || !canBeCanceled(entry)) return refused("This entry can't be canceled any more.");
  if (value === "canceled") cancelEntry(entry);
  else entry.status = "CANCEL_REQUESTED";
  if (value === "canceled on the second poll") decideLater(entry, () => cancelEntry(entry));
  return { id, status: entry.status };
}

export const query = {
  getEntry,
  getFilteredEntriesByPage,
};

export const mutation = { cancelEntry: withMoneyFailureSwitch("cancellation", cancel) };

export const subscription = {
  notifyOnSettledEntryOrPick: ({ id }: Api.SubscriptionNotifyOnSettledEntryOrPickArgs, context: Context) =>
    subscribeToEntry("notifyOnSettledEntryOrPick", id, context, describeEntry),
};
