/*
 * Sends real deposits and entries over HTTP while a switch simulates a failure, and checks both
 * what the client sees and whether money moved. The client's side is reduced to one value by
 * `readOutcome`. The effect is read from `ledger`, and arrivals from `recentRequests`, directly in
 * memory, so the back end has to run in the same process as the tests.
 */
import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { setTimeout as wait } from "node:timers/promises";
import { userId, withHeaders } from "../testing/backend.ts";
import { startPicks } from "../testing/picks.ts";
import { clock } from "./clock.ts";
import { ledger } from "./ledger.ts";
import { recentRequests } from "./recentRequests.ts";

const { origin, controlBackend, send, anEntry } = startPicks("wallet");

/**
 * The keys also complete the switch names, as in "money.deposit", so they can't be renamed freely.
 */
const requests = {
  deposit: () =>
    fetch(`${origin()}/services/morvane/api/v3/auth/wallet/deposit`, {
      method: "POST",
      headers: { ...withHeaders.tokenAndJurisdiction(), "dynamic-redirect": "false", "x-agent-source": "mobile" },
      body: new URLSearchParams({
        type: "paysafe",
        amount: "25",
        currency: "USD",
        payment_type_id: `card-${userId}`,
      }),
    }),
  entry: async () => send("CreateEntry", await anEntry()),
};

/**
 * Returns what the client sees: a status, headers without a body, a closed connection, or no response before the
 * timeout.
 */
async function readOutcome(pending: Promise<Response>, timeout = 20_000) {
  // `fetch` resolves once the headers are there, so the timeout covers only the wait for them.
  // With `ref: false`, a timer that lost the race doesn't keep the process running.
  const response = await Promise.race([pending.catch(() => "closed"), wait(timeout, "no response", { ref: false })]);
  if (!(response instanceof Response)) return response;
  // If the connection closes after the headers, reading the body rejects, which gives "only
  // headers".
  return response.text().then(
    () => response.status,
    () => "only headers",
  );
}

const hasArrived = () =>
  recentRequests.some(({ path, body }) => /wallet\/deposit|mutation CreateEntry/.test(path + body));

type Case = [failure: string, depositOutcome: string | number, entryOutcome: string | number, ledgerLines: number];

/**
 * "late" has its own test below, because its response needs the clock to move.
 */
const cases: Case[] = [
  ["fine", 200, 200, 1],
  ["refused", 422, 200, 0], // GraphQL reports errors with status 200
  // Only the body of a "lost" response is lost, because clients may repeat a request that gets no response at all.
  ["lost before effect", "only headers", "only headers", 0],
  ["lost after effect", "only headers", "only headers", 1],
  ["closed before effect", "closed", "closed", 0],
  ["closed after effect", "closed", "closed", 1],
  ["silent before effect", "no response", "no response", 0],
  ["silent after effect", "no response", "no response", 1],
  ["500 after effect", 500, 200, 1],
  ["502 before effect", 502, 502, 0],
  ["502 after effect", 502, 502, 1],
];

for (const [failure, depositOutcome, entryOutcome, ledgerLines] of cases)
  test(`deposits and entries can simulate the failure "${failure}"`, async () => {
    for (const [name, expected] of Object.entries({ deposit: depositOutcome, entry: entryOutcome })) {
      // Without the reset, the deposit's ledger line would still be there when the entry's lines
      // are counted.
      await controlBackend("reset", {});
      await controlBackend("switches", { [`money.${name}`]: failure });
      const response = requests[name as keyof typeof requests]();
      // If there won't be a response, wait until the request has arrived.
      if (expected === "no response") while (!hasArrived()) await wait(10);
      equal(await readOutcome(response, expected === "no response" ? 300 : undefined), expected, name);
      // Waits only for missing lines. Surplus ones, such as from an effect that happened twice,
      // fail the check that follows.
      while (ledger.lines.length < ledgerLines) await wait(10);
      equal(ledger.lines.length, ledgerLines, name);
    }
  });

test("a list of values applies to the next requests, one each", async () => {
  await controlBackend("switches", { "money.deposit": ["502 before effect", "fine", "lost after effect"] });
  const outcomes = [];
  for (let time = 0; time < 5; time += 1) outcomes.push(await readOutcome(requests.deposit()));
  // The last two requests find the list used up and work normally. Only the 502 had no effect, so
  // five requests leave four ledger lines.
  deepEqual(outcomes, [502, 200, "only headers", 200, 200]);
  equal(ledger.lines.length, 4);
});

test("a late response waits for the clock, although the money moves immediately", async () => {
  await controlBackend("switches", { "money.deposit": ["late"] });
  const response = requests.deposit();
  while (!ledger.lines.length) await wait(10);
  equal(await readOutcome(response, 100), "no response");
  deepEqual(
    recentRequests.map(({ status }) => status),
    [undefined],
  );
  // Moves the clock by the whole delay of a late response, so the same pending request is answered
  // without five real seconds passing.
  clock.move(5000);
  equal(await readOutcome(response), 200);
});
