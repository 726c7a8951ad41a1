import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { ledger } from "../../core/ledger.ts";
import { setSwitch } from "../../core/switches.ts";
import { user } from "../../testing/backend.ts";
import { type Data, startPicks } from "../../testing/picks.ts";

const { execute, somePicks, place, testSwitches } = startPicks();

const validate = async () => {
  const entry = { amount: 10, currency: "USD", picks: await somePicks(3) };
  return (await execute("ValidateEntryWithRules", { rulesIds: ["rule-perfect"], entry })).validateEntryOnEntryRules[0];
};
const codes = async () => (await validate())?.errors.map(({ code }: Data) => code).join();
const refusal = async () => (await place()).reasonCode;
const readStates = async () => {
  const { id, state } = await place();
  const states = [state];
  for (let poll = 0; poll < 3; poll += 1) states.push((await execute("GetEntryStatus", { id })).getEntry.state[0]);
  return states.join(" ");
};

testSwitches([
  ["fantasy.lastPick", "as offered", codes, ""],
  ["fantasy.lastPick", "line moved", codes, "402"],
  ["fantasy.lastPick", "market suspended", codes, "402"],
  ["fantasy.lastPick", "type changed", codes, "402"],
  ["fantasy.lastPick", "outcome gone", codes, "402"],
  ["fantasy.lastPick", "event gone", codes, "401"],
  ["fantasy.lastPick", "line moved", refusal, 402],
  ["fantasy.validation", "restricted pair", async () => (await validate()).errors[0].restrictedPlayerIdPairs.length, 1],
  [
    "fantasy.validation",
    "restricted pairs",
    async () => (await validate()).errors[0].restrictedPlayerIdPairs.length,
    2,
  ],
  ["fantasy.validation", "edge combo", async () => (await validate()).edgeCombos.length, 1],
  [
    "fantasy.validation",
    "too many edge combos",
    async () => (await validate()).errors[0].key,
    "MAX_EDGE_COMBOS_NUMBER_SURPASSED",
  ],
  ["fantasy.validation", "amount", codes, "102"],
  ["fantasy.validation", "no perfect result", validate, undefined],
  ["fantasy.createEntry", "accepted", readStates, "ACCEPTED A A A"],
  ["fantasy.createEntry", "processing, then accepted", readStates, "PROCESSING P A A"],
  ["fantasy.createEntry", "processing, then rejected", readStates, "PROCESSING P R R"],
  ["fantasy.createEntry", "never settled", readStates, "PROCESSING P P P"],
  ["fantasy.createEntry", "refused 101", refusal, 101],
  ["fantasy.createEntry", "refused 103", refusal, 103],
  ["fantasy.createEntry", "refused 270", refusal, 270],
  ["fantasy.createEntry", "refused 402", refusal, 402],
  ["fantasy.createEntry", "smaller amount", async () => (await place()).amount, 5],
]);

test("an entry is charged once, and paid back once when it is rejected", async () => {
  const linesOf = (id: string) => ledger.lines.filter(({ reference }) => reference === id).map(({ cents }) => cents);
  const { real } = user().fantasyWallet;
  deepEqual(linesOf((await place()).id), [-1000]);

  setSwitch("fantasy.createEntry", "processing, then rejected");
  const rejected = await place();
  for (let time = 0; time < 4; time += 1) await execute("GetEntryStatus", { id: rejected.id });
  deepEqual(linesOf(rejected.id), [-1000, 1000]);

  equal(user().fantasyWallet.real, real - 1000);
});

test("an entry is charged exactly its amount", async () => {
  const amounts = [1.14, 2.01, 4.35, 9.95];
  for (const amount of amounts) await place({ amount });
  deepEqual(
    ledger.lines.map(({ cents }) => -cents / 100),
    amounts,
  );
});

test("an entry that breaks a rule costs nothing, and bonus money covers what the cash doesn't", async () => {
  user().fantasyWallet = { real: 600, bonus: 300, free: 0 };
  const refusals: [changes: object, reasonCode: number][] = [
    [{}, 103],
    [{ currency: "FRE", amount: 1 }, 103],
    [{ amount: 501 }, 109],
    [{ picks: await somePicks(1) }, 101],
    [{ geoInformation: { geoToken: "" } }, 400],
  ];
  for (const [changes, reasonCode] of refusals)
    equal((await place(changes)).reasonCode, reasonCode, JSON.stringify(changes));
  equal(ledger.lines.length, 0);
  await place({ amount: 8 });
  deepEqual(user().fantasyWallet, { real: 0, bonus: 100, free: 0 });
});
