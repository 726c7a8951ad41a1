import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { setTimeout as wait } from "node:timers/promises";
import { userId, withHeaders } from "../testing/backend.ts";
import { startPicks } from "../testing/picks.ts";
import { clock } from "./clock.ts";
import { ledger } from "./ledger.ts";
import { recentRequests } from "./requests.ts";

const { origin, addControlRoute, send, anEntry } = startPicks("wallet");

const requests = {
  deposit: () =>
    fetch(`${origin()}/services/morvane/api/v3/auth/wallet/deposit`, {
      method: "POST",
      headers: { ...withHeaders.product(), "dynamic-redirect": "false", "x-agent-source": "mobile" },
      body: new URLSearchParams({
        type: "paysafe",
        amount: "25",
        currency: "USD",
        payment_type_id: `card-${userId}`,
      }),
    }),
  entry: async () => send("CreateEntry", await anEntry()),
};

/** What the client sees: a status, headers without a body, a closed connection, or no response for a while. */
async function hear(asked: Promise<Response>, patience = 20_000) {
  const answer = await Promise.race([asked.catch(() => "closed"), wait(patience, "silence", { ref: false })]);
  if (!(answer instanceof Response)) return answer;
  return answer.text().then(
    () => answer.status,
    () => "a head",
  );
}

const hasArrived = () =>
  recentRequests.some(({ path, body }) => /wallet\/deposit|mutation CreateEntry/.test(path + body));

type Case = [failure: string, deposit: string | number, entry: string | number, movements: number];

const cases: Case[] = [
  ["fine", 200, 200, 1],
  ["refused", 422, 200, 0], // GraphQL tells its errors in a success
  ["lost before", "a head", "a head", 0],
  ["lost after", "a head", "a head", 1],
  ["closed before", "closed", "closed", 0],
  ["closed after", "closed", "closed", 1],
  ["silent before", "silence", "silence", 0],
  ["silent after", "silence", "silence", 1],
  ["500 after", 500, 200, 1],
  ["502 before", 502, 502, 0],
  ["502 after", 502, 502, 1],
];

for (const [failure, deposit, entry, movements] of cases)
  test(`a request that moves money can simulate: ${failure}`, async () => {
    for (const [name, heard] of Object.entries({ deposit, entry })) {
      await addControlRoute("reset", {});
      await addControlRoute("switches", { [`money.${name}`]: failure });
      const asked = requests[name as keyof typeof requests]();
      // Without a response, nothing tells when the request has arrived or taken effect.
      if (heard === "silence") while (!hasArrived()) await wait(10);
      equal(await hear(asked, heard === "silence" ? 300 : undefined), heard, name);
      while (ledger.lines.length < movements) await wait(10);
      equal(ledger.lines.length, movements, name);
    }
  });

test("a list of values applies to the next requests, one each", async () => {
  await addControlRoute("switches", { "money.deposit": ["502 before", "fine", "lost after"] });
  const heard = [];
  for (let time = 0; time < 5; time += 1) heard.push(await hear(requests.deposit()));
  deepEqual(heard, [502, 200, "a head", 200, 200]);
  equal(ledger.lines.length, 4);
});

test("a late response waits for the clock, although the money moves immediately", async () => {
  await addControlRoute("switches", { "money.deposit": ["late"] });
  const asked = requests.deposit();
  while (!ledger.lines.length) await wait(10);
  equal(await hear(asked, 100), "silence");
  deepEqual(
    recentRequests.map(({ status }) => status),
    [undefined],
  );
  clock.move(5000);
  equal(await hear(asked), 200);
});
