import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { ledger } from "../../core/ledger.ts";
import { setSwitch } from "../../core/switches.ts";
import { startPicks } from "../../testing/picks.ts";

const { execute, control, place, testSwitches } = startPicks();

const cancel = async () => {
  const { id } = await place();
  const { status, error } = (await execute("CancelEntry", { id })).cancelEntry;
  const polls = [];
  for (let poll = 0; poll < 2; poll += 1) polls.push((await execute("GetEntryDetails", { id })).getEntry.status);
  return [status, ...polls, error ? !!error.message : ""].join(" ").trim();
};

testSwitches([
  ["fantasy.cancelEntry", "canceled", cancel, "CANCELED CANCELED CANCELED"],
  ["fantasy.cancelEntry", "canceled on the second poll", cancel, "CANCEL_REQUESTED CANCEL_REQUESTED CANCELED"],
  ["fantasy.cancelEntry", "refused", cancel, "PENDING PENDING PENDING true"],
  ["fantasy.cancelEntry", "refused without a message", cancel, "PENDING PENDING PENDING false"],
  ["fantasy.cancelEntry", "never settled", cancel, "CANCEL_REQUESTED CANCEL_REQUESTED CANCEL_REQUESTED"],
]);

test("an entry's winnings are paid once", async () => {
  const linesOf = (id: string) => ledger.lines.filter(({ reference }) => reference === id).map(({ cents }) => cents);
  const won = await place();
  for (let time = 0; time < 2; time += 1) await control("fantasy/entries", { id: won.id, result: "WIN" });
  deepEqual(linesOf(won.id), [-1000, 6000]);
  const canceled = await place({ currency: "FRE", amount: 5 });
  for (let time = 0; time < 2; time += 1) await execute("CancelEntry", { id: canceled.id });
  deepEqual(linesOf(canceled.id), [-500, 500]);
});

test("entries are settled by their games, exactly to the cent", async () => {
  const { id, picks } = await execute("GetEntryDetails", { id: (await place({ amount: 2.5 })).id }).then(
    (data) => data.getEntry,
  );
  for (const { eventId, player, projection } of picks)
    await control("fantasy/markets", {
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
    setSwitch("fantasy.createEntry", "never settled");
    const { id } = await place();
    for (const state of states) await control("fantasy/entries", { id, state });
    const balance = ledger.lines.filter(({ reference }) => reference === id).reduce((sum, { cents }) => sum + cents, 0);
    return [(await execute("GetEntryStatus", { id })).getEntry.state, balance];
  };
  deepEqual(await decide("ACCEPTED", "REJECTED"), ["ACCEPTED", -1000]);
  deepEqual(await decide("REJECTED", "ACCEPTED"), ["REJECTED", 0]);
});

test("a late response contains the data from the time of its request", async () => {
  const { id } = await place();
  setSwitch("fantasy.getEntry", ["late"]);
  const late = execute("GetEntryDetails", { id });
  while ((await execute("GetEntryDetails", { id })).getEntry.status === "PENDING")
    await control("fantasy/entries", { id, result: "WIN" });
  clock.move(5000);
  equal((await late).getEntry.status, "PENDING");
});
