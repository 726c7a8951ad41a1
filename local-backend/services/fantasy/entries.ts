import { toAsyncIterator } from "../../core/asyncIterator.ts";
import { clock } from "../../core/clock.ts";
import { LATE_RESPONSE_DELAY, withMoneyFailureSwitch } from "../../core/failureSwitches.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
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
import { settleEntry, settleWhenDecided } from "../../world/picks/settling.ts";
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
 * How the service responds to requests for one entry and for the list of entries. "late" sends the entry as it was at the time
 * of the request. "incomplete" sends null for the entry's projections, or for a page's first entry. "settling" settles a page's
 * first entry once the page has been read.
 */
const nextEntryRead = defineRequestSwitch("fantasy.getEntry", ["fine", "broken", "incomplete", "late"]);
const nextListRead = defineRequestSwitch("fantasy.listEntries", ["fine", "broken", "incomplete", "settling"]);

export const requireOwnEntry = (entry: Entry | undefined, context: Context): Entry =>
  entry?.userId === requireUser(context).id ? entry : fail("There is no such entry.");

export const describeEntry = (entry: Entry) => ({ ...entry, canBeCanceled: canBeCanceled(entry) });

/** Subscribes to changes of one of the user's entries. `describe` returns the value of the subscription's field. */
export const subscribeToEntry = (field: string, id: string, context: Context, describe: (entry: Entry) => unknown) => {
  const user = requireUser(context);
  return toAsyncIterator((report) =>
    onEntryUpdate((entry) => {
      if (entry.id === id && entry.userId === user.id) report({ [field]: describe(entry) });
    }),
  );
};

/** Changes to entries that are made on the second read, so that the app must poll. */
const pendingChanges = new Map<Entry, { reads: number; apply: () => void }>();
runNowAndOnReset(() => pendingChanges.clear());

export const changeOnSecondRead = (entry: Entry, apply: () => void) => pendingChanges.set(entry, { reads: 0, apply });

/** Accepts or rejects an entry that is being processed. Has no effect on others. */
export function decideEntry(entry: Entry, state: Api.State) {
  if (entry.state !== "PROCESSING") return;
  pendingChanges.delete(entry);
  if (state === "REJECTED")
    return rejectEntry(entry, { reasonCode: 105, reasonText: "This entry could not be placed." });
  entry.state = state;
  settleWhenDecided(entry); // its games may have decided it meanwhile
  notifyEntryUpdate(entry);
}

async function getEntry({ id }: Api.QueryGetEntryArgs, context: Context) {
  const scenario = nextEntryRead();
  throwIfBroken(scenario);
  const entry = findEntry(id);
  if (!entry || entry.userId !== context.user?.id) return null;
  const pendingChange = pendingChanges.get(entry);
  if (pendingChange) {
    pendingChange.reads += 1;
    if (pendingChange.reads === 2) {
      pendingChanges.delete(entry);
      pendingChange.apply();
    }
  }
  if (scenario === "incomplete") return { ...entry, picks: entry.picks.map((pick) => ({ ...pick, projection: null })) };
  if (scenario !== "late") return describeEntry(entry);
  const snapshot = structuredClone(describeEntry(entry));
  await clock.waitFor(LATE_RESPONSE_DELAY);
  return snapshot;
}

function getFilteredEntriesByPage({ pageable, filter }: Api.QueryGetFilteredEntriesByPageArgs, context: Context) {
  const scenario = nextListRead();
  throwIfBroken(scenario);
  const user = requireUser(context);
  const page = pageable.page ?? 0;
  const size = pageable.size ?? 10;
  const found = entries
    .filter(({ userId }) => userId === user.id)
    .filter(({ status }) => !filter?.status || status === filter.status)
    .filter(({ result }) => !filter?.result || result === filter.result);
  const entriesOfPage = found.slice(page * size, (page + 1) * size);
  const response = {
    content: entriesOfPage.map((entry, index) =>
      scenario === "incomplete" && index === 0 ? null : structuredClone(describeEntry(entry)),
    ),
    currentPage: page,
    totalPages: Math.ceil(found.length / size),
    totalItems: found.length,
  };
  if (scenario === "settling" && entriesOfPage[0]) settleEntry(entriesOfPage[0], "LOSS");
  return response;
}

function cancel({ id }: Api.MutationCancelEntryArgs, context: Context) {
  const entry = requireOwnEntry(findEntry(id), context);
  const scenario = cancelSwitch.value;
  const refuseWith = (message: string | null) => ({
    id,
    status: "PENDING",
    error: { code: 105, key: "CANCEL_REFUSED", type: "VALIDATION", message },
  });
  if (scenario === "refused without a message") return refuseWith(null);
  if (isExcluded(requireUser(context))) return refuseWith("You have chosen to take a break.");
  if (scenario === "refused" || !canBeCanceled(entry)) return refuseWith("This entry can't be canceled any more.");
  if (scenario === "canceled") cancelEntry(entry);
  else entry.status = "CANCEL_REQUESTED";
  if (scenario === "canceled on the second poll") changeOnSecondRead(entry, () => cancelEntry(entry));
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
