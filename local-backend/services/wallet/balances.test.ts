import { startBackend, withHeaders } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests(
  {
    balances: {
      endpoint: "GET /auth/wallet/balances",
      headers: withHeaders.tokenAndJurisdiction,
      response: { wallet: { real_currency: "USD" } },
    },
  },
  [{ switch: "wallet.balances", value: "malformed", request: "balances", response: { wallet: {} } }],
);
