import { startBackend, withHeaders } from "../../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("wallet");

testRequestsAndSwitches(
  {
    promoCodes: {
      endpoint: "GET /promo-codes",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: { data: [{ promo_code_name: "PLAY100" }] },
    },
    options: {
      endpoint: "GET /auth/wallet/deposit/options",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: {
        data: [{ type: "paysafe", accountId: "1001" }],
        preferred_payments: [{ cc_type: "VI", is_expired: false }],
      },
    },
    risk: {
      endpoint: "GET /auth/wallet/deposit/fraud-risk",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: { data: { should_trigger_3ds: false } },
    },
  },
  [
    { backendSwitch: "wallet.risk", value: "true", request: "risk", response: { data: { should_trigger_3ds: true } } },
    {
      backendSwitch: "wallet.option.paysafe",
      value: "missing",
      request: "options",
      // The account ids follow the options' order, so this is now the first option.
      response: { data: [{ type: "paysafe_3ds", accountId: "1001" }] },
    },
    {
      backendSwitch: "wallet.savedCard",
      value: "expired",
      request: "options",
      response: { preferred_payments: [{ cc_type: "VI", is_expired: true }] },
    },
  ],
);
