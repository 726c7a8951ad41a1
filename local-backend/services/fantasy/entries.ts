import { listen } from "../../core/listen.ts";
import { movesMoney } from "../../core/movesMoney.ts";
import { onReset } from "../../core/onReset.ts";
import { defineSwitch } from "../../core/switches.ts";
import {
  canBeCanceled,
  cancelEntry,
  type Entry,
  entries,
  findEntry,
  onEntryUpdate,
} from "../../world/picks/entries.ts";
import type * as Api from "../../world/picks/schema.ts";
import { type Context, fail, signedIn } from "./context.ts";

const cancelSwitch = defineSwitch("fantasy.cancelEntry", [
  "canceled",
  "canceled on the second poll",
  "refused",
  "refused without a message",
  "never settled",
]);

export const ownEntry = (entry: Entry | undefined, context: Context): Entry =>
  entry?.userId === signedIn(context).id ? entry : fail("There is no such entry.");

export const showEntry = (entry: Entry) => ({ ...entry, canBeCanceled: canBeCanceled(entry) });

/** Each change of the user's own entry, as one field of a subscription. */
export const followEntry = (field: string, id: string, context: Context, show: (entry: Entry) => unknown) => {
  const user = signedIn(context);
  return listen((tell) =>
    onEntryUpdate((entry) => {
      if (entry.id === id && entry.userId === user.id) tell({ [field]: show(entry) });
    }),
  );
};

/** What becomes of an entry with the second look at it. */
const undecided = new Map<Entry, { looks: number; decide: () => void }>();
onReset(() => undecided.clear());

export const decideLater = (entry: Entry, decide: () => void) => undecided.set(entry, { looks: 0, decide });

function getEntry({ id }: Api.QueryGetEntryArgs, context: Context) {
  const entry = findEntry(id);
  if (!entry || entry.userId !== context.user?.id) return null;
  const next = undecided.get(entry);
  if (next) {
    next.looks += 1;
    if (next.looks === 2) {
      undecided.delete(entry);
      next.decide();
    }
  }
  return showEntry(entry);
}

function getFilteredEntriesByPage({ pageable, filter }: Api.QueryGetFilteredEntriesByPageArgs, context: Context) {
  const user = signedIn(context);
  const page = pageable.page ?? 0;
  const size = pageable.size ?? 10;
  const found = entries
    .filter(({ userId }) => userId === user.id)
    .filter(({ status }) => !filter?.status || status === filter.status)
    .filter(({ result }) => !filter?.result || result === filter.result);
  return {
    content: found.slice(page * size, (page + 1) * size).map(showEntry),
    currentPage: page,
    totalPages: Math.ceil(found.length / size),
    totalItems: found.length,
  };
}

function cancel({ id }: Api.MutationCancelEntryArgs, context: Context) {
  const entry = ownEntry(findEntry(id), context);
  const { value } = cancelSwitch;
  const refused = (message: string | null) => ({
    id,
    status: "PENDING",
    error: { code: 105, key: "CANCEL_REFUSED", type: "VALIDATION", message },
  });
  if (value === "refused without a message") return refused(null);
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

export const mutation = { cancelEntry: movesMoney("cancellation", cancel) };

export const subscription = {
  notifyOnSettledEntryOrPick: ({ id }: Api.SubscriptionNotifyOnSettledEntryOrPickArgs, context: Context) =>
    followEntry("notifyOnSettledEntryOrPick", id, context, showEntry),
};
