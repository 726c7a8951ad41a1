import { startBackend, withHeaders } from "../../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("wallet");

testRequestsAndSwitches(
  {
    balances: {
      endpoint: "GET /auth/wallet/balances",
      headers: withHeaders.tokenAndJurisdiction,
      response: { wallet: { real_currency: "USD" } },
    },
  },
  [{ backendSwitch: "wallet.balances", value: "malformed", request: "balances", response: { wallet: {} } }],
);
