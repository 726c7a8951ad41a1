import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { ledger } from "../../core/ledger.ts";
import { setSwitch, setSwitchForNextRequests } from "../../core/switches.ts";
import { startPicks } from "../../testing/picks.ts";

const { execute, controlBackend, placeEntry, testSwitches } = startPicks();

/** Returns an entry's status in the response to its cancellation and in the two reads after it, and the error's message. */
const cancelEntry = async () => {
  const { id } = await placeEntry();
  const { status, error } = (await execute("CancelEntry", { id })).cancelEntry;
  const statuses = [status];
  for (let read = 0; read < 2; read += 1) statuses.push((await execute("GetEntryDetails", { id })).getEntry.status);
  return [statuses.join(", "), error?.message];
};

testSwitches([
  {
    backendSwitch: "fantasy.cancelEntry",
    value: "canceled",
    read: cancelEntry,
    expected: ["CANCELED, CANCELED, CANCELED", undefined],
  },
  {
    backendSwitch: "fantasy.cancelEntry",
    value: "canceled on the second poll",
    read: cancelEntry,
    expected: ["CANCEL_REQUESTED, CANCEL_REQUESTED, CANCELED", undefined],
  },
  {
    backendSwitch: "fantasy.cancelEntry",
    value: "refused",
    read: cancelEntry,
    expected: ["PENDING, PENDING, PENDING", "This entry can't be canceled any more."],
  },
  {
    backendSwitch: "fantasy.cancelEntry",
    value: "refused without a message",
    read: cancelEntry,
    expected: ["PENDING, PENDING, PENDING", null],
  },
  {
    backendSwitch: "fantasy.cancelEntry",
    value: "always requested",
    read: cancelEntry,
    expected: ["CANCEL_REQUESTED, CANCEL_REQUESTED, CANCEL_REQUESTED", undefined],
  },
]);

test("an entry's winnings or refund are paid only once", async () => {
  /** Returns the changes of the balance by an entry: its stake, then what was paid back. */
  const getCents = (id: string) => ledger.lines.filter(({ reference }) => reference === id).map(({ cents }) => cents);
  const won = await placeEntry();
  for (let time = 0; time < 2; time += 1) await controlBackend("fantasy/entries", { id: won.id, result: "WIN" });
  deepEqual(getCents(won.id), [-1000, 6000]);
  const canceled = await placeEntry({ currency: "FRE", amount: 5 });
  for (let time = 0; time < 2; time += 1) await execute("CancelEntry", { id: canceled.id });
  deepEqual(getCents(canceled.id), [-500, 500]);
});

test("an entry is paid as soon as all its players have passed their lines", async () => {
  const { id } = await placeEntry({ amount: 2.5 });
  const { picks } = (await execute("GetEntryDetails", { id })).getEntry;
  for (const { eventId, player, projection } of picks)
    await controlBackend("fantasy/markets", {
      eventId,
      playerId: player.id,
      key: projection.key,
      change: { currentValue: projection.value + 1 },
    });
  const { getEntry } = await execute("GetEntryDetails", { id });
  deepEqual([getEntry.status, getEntry.result, getEntry.toWin], ["SETTLED", "WIN", 15]);
  equal(ledger.lines.at(-1)?.cents, 1500);
});

test("a processing entry can be accepted or rejected manually, once", async () => {
  const decide = async (...states: string[]) => {
    setSwitch("fantasy.createEntry", "always processing");
    const { id } = await placeEntry();
    for (const state of states) await controlBackend("fantasy/entries", { id, state });
    const balance = ledger.lines.filter(({ reference }) => reference === id).reduce((sum, { cents }) => sum + cents, 0);
    return [(await execute("GetEntryStatus", { id })).getEntry.state, balance];
  };
  deepEqual(await decide("ACCEPTED", "REJECTED"), ["ACCEPTED", -1000]);
  deepEqual(await decide("REJECTED", "ACCEPTED"), ["REJECTED", 0]);
});

test("an entry that was decided while it was processed is settled when it is accepted", async () => {
  setSwitch("fantasy.createEntry", "always processing");
  const { id } = await placeEntry();
  await controlBackend("fantasy/entries", { id, result: "WIN" });
  await controlBackend("fantasy/entries", { id, state: "ACCEPTED" });
  equal((await execute("GetEntryDetails", { id })).getEntry.status, "SETTLED");
  equal(ledger.lines.at(-1)?.cents, 6000);
});

test("a late response contains the data from the time of its request", async () => {
  const { id } = await placeEntry();
  setSwitchForNextRequests("fantasy.getEntry", ["late"]);
  const readStatus = async () => (await execute("GetEntryDetails", { id })).getEntry.status;
  const lateStatus = readStatus();
  // Only the first request is late. So this response shows that the back end has received it.
  equal(await readStatus(), "PENDING");
  await controlBackend("fantasy/entries", { id, result: "WIN" });
  equal(await readStatus(), "SETTLED");
  clock.move(5000);
  equal(await lateStatus, "PENDING");
});
