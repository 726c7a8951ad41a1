import { setTimeout as wait } from "node:timers/promises";
import { listen } from "../../core/listen.ts";
import { onReset } from "../../core/onReset.ts";
import { defineSwitch } from "../../core/switches.ts";
import {
  canBeCanceled,
  cancelEntry,
  type Entry,
  entries,
  findEntry,
  onEntryUpdate,
  placeEntry,
  rejectEntry,
} from "../../world/picks/entries.ts";
import { changeLine, decideEvent } from "../../world/picks/events.ts";
import { lineOf } from "../../world/picks/lines.ts";
import { entryRules, findPicks, rulesOfState, type Twist, validate } from "../../world/picks/rules.ts";
import type * as Api from "../../world/picks/schema.ts";
import { type Context, fail, signedIn } from "./context.ts";

/** Changes, once, what the last pick of the next validated or placed entry speaks of. */
const lastPickSwitch = defineSwitch("fantasy.lastPick", [
  "as offered",
  "line moved",
  "market suspended",
  "type changed",
  "outcome gone",
  "event gone",
]);
const twists: Twist[] = ["restricted pair", "restricted pairs", "edge combo", "too many edge combos", "amount"];
const validationSwitch = defineSwitch("fantasy.validation", [
  "by the rules",
  ...twists,
  "slow",
  "no answer",
  "no perfect result",
]);
const createSwitch = defineSwitch("fantasy.createEntry", [
  "accepted",
  "processing, then accepted",
  "processing, then rejected",
  "never settled",
  "refused 101",
  "refused 103",
  "refused 270",
  "refused 402",
  "smaller amount",
  "answer lost",
]);
const cancelSwitch = defineSwitch("fantasy.cancelEntry", [
  "canceled",
  "canceled on the second poll",
  "refused",
  "refused without a message",
  "never settled",
]);

export const ownEntry = (entry: Entry | undefined, context: Context): Entry =>
  entry?.userId === signedIn(context).id ? entry : fail("There is no such entry.");

const showEntry = (entry: Entry) => ({ ...entry, canBeCanceled: canBeCanceled(entry) });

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

const decideLater = (entry: Entry, decide: () => void) => undecided.set(entry, { looks: 0, decide });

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

/** Plays what the switch asks for on the pick that was made last. */
function disturbLastPick(picks: readonly Api.PickInput[]) {
  const { input, event, player, line } = findPicks(picks).at(-1) ?? {};
  if (!event || !player || !line) return;
  const change = lastPickSwitch.take();
  if (change === "line moved") changeLine(event, player, line, { number: lineOf(line) + 1 });
  if (change === "market suspended") changeLine(event, player, line, { isSuspended: true });
  if (change === "type changed")
    changeLine(event, player, line, { type: line.type === "REGULAR" ? "SPECIAL" : "REGULAR" });
  if (change === "outcome gone") changeLine(event, player, line, { closed: input?.outcome ?? "MORE" });
  if (change === "event gone") decideEvent(event, "CANCELED");
}

async function validateByRules(ids: readonly string[], entry: Api.EntryValidation, context: Context) {
  const { value } = validationSwitch;
  if (value === "slow") await wait(4000);
  if (value === "no answer") context.lost = "silent";
  const picks = entry.picks ?? [];
  disturbLastPick(picks);
  return entryRules
    .filter(({ id, gameMode }) => ids.includes(id) && !(value === "no perfect result" && gameMode === "PERFECT"))
    .map((rule) =>
      validate({
        rule,
        picks,
        amount: entry.amount ?? 0,
        currency: entry.currency ?? "USD",
        twist: twists.find((twist) => twist === value),
      }),
    );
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

const rejected = ({ amount, gameMode, gameType }: Api.Entry, reasonCode: number, reasonText: string) => ({
  id: "",
  amount,
  initialAmount: amount,
  gameMode,
  gameType,
  state: "REJECTED",
  reasonCode,
  reasonText,
});

function createEntry({ entry: input }: Api.MutationCreateEntryArgs, context: Context) {
  const { user } = context;
  if (!user) return rejected(input, 120, "You are not signed in.");
  if (!rulesOfState(context.state).some(({ id }) => id === input.entryRulesId))
    return rejected(input, 400, "This game mode is not offered in your state.");
  disturbLastPick(input.picks ?? []);
  const { value } = createSwitch;
  const [, code] = value.match(/^refused (\d+)$/) ?? [];
  if (code) return rejected(input, Number(code), "This entry can't be placed now.");

  const entry = placeEntry(user, input, value === "smaller amount" ? 0.5 : 1);
  if ("id" in entry === false) return rejected(input, entry.reasonCode, entry.reasonText);
  if (value === "answer lost") context.lost = "broken";
  if (value === "never settled" || value.startsWith("processing")) entry.state = "PROCESSING";
  if (value === "processing, then accepted")
    decideLater(entry, () => {
      entry.state = "ACCEPTED";
    });
  if (value === "processing, then rejected")
    decideLater(entry, () => rejectEntry(entry, { reasonCode: 105, reasonText: "This entry could not be placed." }));
  return showEntry(entry);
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
  getAllEntryRules: (_: unknown, { state }: Context) => rulesOfState(state),
  validateEntryOnEntryRules: (
    { entryRulesIds, entryValidation }: Api.QueryValidateEntryOnEntryRulesArgs,
    context: Context,
  ) => validateByRules(entryRulesIds, entryValidation, context),
  validateEntry: async ({ entryValidation }: Api.QueryValidateEntryArgs, context: Context) => {
    const [rule] = rulesOfState(context.state);
    return (await validateByRules([rule?.id ?? ""], entryValidation, context))[0];
  },
};

export const mutation = { createEntry, cancelEntry: cancel };

export const subscription = {
  notifyOnSettledEntryOrPick: ({ id }: Api.SubscriptionNotifyOnSettledEntryOrPickArgs, context: Context) =>
    followEntry("notifyOnSettledEntryOrPick", id, context, showEntry),
};
