import assert from "node:assert/strict";
import { test } from "node:test";
import { issueAccessToken } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { startBackend, user, withHeaders } from "../testing/backend.ts";
import { type User, users } from "../world/users.ts";
import { makeDeposit } from "../world/wallet/payments.ts";

const { send, testRequestsAndSwitches } = startBackend("limits");

testRequestsAndSwitches(
  {
    limits: { endpoint: "GET /auth/user-limits", headers: withHeaders.tokenAndJurisdiction, response: { data: [] } },
    confirmations: {
      endpoint: "GET /auth/user-limits/confirmations",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: [] },
    },
    setLimit: {
      endpoint: "POST /auth/user-limits/limits",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { limits: [{ type: "DEPOSIT", duration: "WEEK", amount: 200 }] },
    },
    limitHistory: {
      endpoint: "GET /auth/person-limits/history",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: [] },
    },
    stateLimits: {
      endpoint: "GET /auth/user-risk-limits",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: {
        jurisdiction_limits: [{ vertical: "FANTASY", jurisdiction: "NJ", status: "active" }, { status: "removed" }],
      },
    },
    exclusion: {
      endpoint: "POST /auth/user/self-exclude",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { self_exclude_hours: 8760, self_exclude_type: "SELF_EXCLUDE", exclude_on_idpair: true },
      optionalFields: ["exclude_on_idpair"],
    },
  },
  [{ backendSwitch: "limits.change", value: "refused", request: "setLimit", status: 422 }],
);

test("the history shows whether the user has accepted or rejected a pending change", async () => {
  const limited = users.find(({ username }) => username === "limited") as User;
  const headers = () => ({
    ...withHeaders.tokenJurisdictionAndJson(),
    authorization: `Bearer ${issueAccessToken(limited)}`,
  });
  const read = async (path: string) => (await send({ endpoint: `GET /auth/${path}`, headers })).body.data;
  const decide = (user_limit_id: string, confirmation_action: "accept" | "reject") => {
    const json = { user_limit_id, confirmation_action };
    return send({ endpoint: "POST /auth/user-limits/confirm-limit", headers, json });
  };
  const readStatuses = async () =>
    (await read("person-limits/history")).map((change: { confirmed_status: string }) => change.confirmed_status);
  assert.deepEqual((await readStatuses()).slice(0, 4), ["PENDING", "PENDING", "CONFIRMED", "REJECTED"]);

  const [first, second] = await read("user-limits/confirmations");
  assert.equal((await decide(first.user_limit_id, "reject")).status, 200);
  assert.equal((await decide(second.user_limit_id, "accept")).status, 200);
  assert.deepEqual((await readStatuses()).slice(0, 2), ["REJECTED", "CONFIRMED"]);
  assert.deepEqual(await read("user-limits/confirmations"), []);
});

test("a lower limit applies immediately, and a higher one can be accepted after thirty days", async () => {
  const post = (path: string, json: Record<string, unknown>) =>
    send({ endpoint: `POST /auth/user-limits/${path}`, headers: withHeaders.tokenJurisdictionAndJson, json });
  const setLimit = (amount: number) => post("limits", { limits: [{ type: "DEPOSIT", duration: "WEEK", amount }] });
  const read = async (path: string) =>
    (await send({ endpoint: `GET /auth/${path}`, headers: withHeaders.tokenAndJurisdiction })).body.data;
  const acceptChange = async () => {
    const [{ user_limit_id }] = await read("user-limits/confirmations");
    return post("confirm-limit", { user_limit_id, confirmation_action: "accept" });
  };
  await setLimit(200);
  await setLimit(100);
  assert.partialDeepStrictEqual(await read("user-limits"), [{ amount: 100, new_amount: null, limit_goes_live_at: 0 }]);
  await setLimit(250);
  await setLimit(300); // replaces the previous request
  assert.partialDeepStrictEqual(await read("user-limits"), [{ amount: 100, new_amount: 300 }]);
  const history = await read("person-limits/history");
  assert.partialDeepStrictEqual(history.slice(0, 2), [
    { amount: 300, confirmed_status: "PENDING" },
    { amount: 250, confirmed_status: "REJECTED" },
  ]);
  assert.equal((await acceptChange()).status, 409);
  clock.move(30 * 86_400_000);
  assert.equal((await acceptChange()).status, 200);
  assert.partialDeepStrictEqual(await read("user-limits"), [{ amount: 300, new_amount: null, limit_goes_live_at: 0 }]);
});

test("a limit counts what was deposited in its period, also before it was set, and renews", async () => {
  const deposit = (cents: number) => makeDeposit({ user: user(), wallet: "fantasyWallet", cents, method: "paysafe" });
  deposit(3000);
  clock.move(2 * 86_400_000);
  deposit(500);
  for (const duration of ["DAY", "WEEK"])
    await send({
      endpoint: "POST /auth/user-limits/limits",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { limits: [{ type: "DEPOSIT", duration, amount: 50 }] },
    });
  const readUsedAmounts = async () => {
    const { body } = await send({ endpoint: "GET /auth/user-limits", headers: withHeaders.tokenAndJurisdiction });
    return body.data.map(({ current_state }: { current_state: number }) => current_state);
  };
  deposit(1); // rejected, because it exceeds the weekly limit
  // The user's history has another $25 in each wallet, from the day before the test.
  assert.deepEqual(await readUsedAmounts(), [5, 85]);
  clock.move(7 * 86_400_000);
  deposit(5000);
  assert.deepEqual(await readUsedAmounts(), [50, 50]);
});
