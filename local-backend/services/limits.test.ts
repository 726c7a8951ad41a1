import assert from "node:assert/strict";
import { test } from "node:test";
import { issueAccessToken } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { startBackend, withHeaders } from "../testing/backend.ts";
import { type User, users } from "../world/users.ts";

const { send, testRequests } = startBackend("limits");

testRequests(
  {
    limits: { endpoint: "GET /auth/user-limits", headers: withHeaders.product, response: { data: [] } },
    confirmations: {
      endpoint: "GET /auth/user-limits/confirmations",
      headers: withHeaders.product,
      response: { data: [] },
    },
    setLimit: {
      endpoint: "POST /auth/user-limits/limits",
      headers: withHeaders.productAndJson,
      json: { limits: [{ type: "DEPOSIT", duration: "WEEK", amount: 200 }] },
    },
    limitHistory: { endpoint: "GET /auth/person-limits/history", headers: withHeaders.product, response: { data: [] } },
    stateLimits: {
      endpoint: "GET /auth/user-risk-limits",
      headers: withHeaders.productAndJson,
      response: {
        jurisdiction_limits: [{ vertical: "FANTASY", jurisdiction: "NJ", status: "active" }, { status: "removed" }],
      },
    },
    exclusion: {
      endpoint: "POST /auth/user/self-exclude",
      headers: withHeaders.productAndJson,
      json: { self_exclude_hours: 8760, self_exclude_type: "SELF_EXCLUDE", exclude_on_idpair: true },
      optional: ["exclude_on_idpair"],
    },
  },
  [{ switch: "limits.change", value: "refused", request: "setLimit", status: 422 }],
);

test("the history shows how a player has decided on pending limit changes", async () => {
  const limited = users.find(({ username }) => username === "limited") as User;
  const headers = () => ({ ...withHeaders.productAndJson(), authorization: `Bearer ${issueAccessToken(limited)}` });
  const read = async (path: string) => (await send({ endpoint: `GET /auth/${path}`, headers })).body.data;
  const decide = (id: string, action: string) => {
    const json = { user_limit_id: id, confirmation_action: action };
    return send({ endpoint: "POST /auth/user-limits/confirm-limit", headers, json });
  };
  const statuses = async () =>
    (await read("person-limits/history")).map((line: { confirmed_status: string }) => line.confirmed_status);
  assert.deepEqual((await statuses()).slice(0, 4), ["PENDING", "PENDING", "CONFIRMED", "REJECTED"]);
  assert.equal((await decide("42", "reject")).status, 200);
  assert.equal((await decide("44", "accept")).status, 200);
  assert.deepEqual((await statuses()).slice(0, 2), ["REJECTED", "CONFIRMED"]);
  assert.deepEqual(await read("user-limits/confirmations"), []);
});

test("a lower limit applies immediately, and a higher one can be confirmed after thirty days", async () => {
  const post = (path: string, json: Record<string, unknown>) =>
    send({ endpoint: `POST /auth/user-limits/${path}`, headers: withHeaders.productAndJson, json });
  const set = (amount: number) => post("limits", { limits: [{ type: "DEPOSIT", duration: "WEEK", amount }] });
  const read = async (path = "") =>
    (await send({ endpoint: `GET /auth/user-limits${path}`, headers: withHeaders.product })).body.data;
  const confirm = async () => {
    const [{ user_limit_id }] = await read("/confirmations");
    return post("confirm-limit", { user_limit_id, confirmation_action: "accept" });
  };
  await set(200);
  await set(100);
  assert.partialDeepStrictEqual(await read(), [{ amount: 100, new_amount: null, limit_goes_live_at: 0 }]);
  await set(300);
  assert.partialDeepStrictEqual(await read(), [{ amount: 100, new_amount: 300 }]);
  assert.equal((await confirm()).status, 409);
  clock.move(30 * 86_400_000);
  assert.equal((await confirm()).status, 200);
  assert.partialDeepStrictEqual(await read(), [{ amount: 300, new_amount: null, limit_goes_live_at: 0 }]);
});
