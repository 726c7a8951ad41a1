import assert from "node:assert/strict";
import { test } from "node:test";
import { setSwitch } from "../../core/switches.ts";
import { startBackend, withHeaders } from "../../testing/backend.ts";

const { send, testRequestsAndSwitches } = startBackend("wallet");

const balances = { endpoint: "GET /auth/wallet/balances", headers: withHeaders.tokenAndJurisdiction };

testRequestsAndSwitches({ balances: { ...balances, response: { wallet: { real_currency: "USD" } } } });

test('if the switch "wallet.balances" is "malformed", the response has no balances', async () => {
  setSwitch("wallet.balances", "malformed");
  assert.deepEqual((await send(balances)).body, { wallet: {} });
});
