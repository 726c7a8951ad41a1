import { startBackend, withHeaders } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests(
  {
    promoCodes: {
      endpoint: "GET /promo-codes",
      headers: withHeaders.productAndJson,
      response: { data: [{ promo_code_name: "PLAY100" }] },
    },
    options: {
      endpoint: "GET /auth/wallet/deposit/options",
      headers: withHeaders.productAndJson,
      response: {
        data: [{ type: "paysafe", accountId: "1001" }],
        preferred_payments: [{ cc_type: "VI", is_expired: false }],
      },
    },
    risk: {
      endpoint: "GET /auth/wallet/deposit/fraud-risk",
      headers: withHeaders.productAndJson,
      response: { data: { should_trigger_3ds: false } },
    },
  },
  [
    ["wallet.risk", "true", "risk", 200, { data: { should_trigger_3ds: true } }],
    ["wallet.option.paysafe", "missing", "options", 200, { data: [{ type: "paysafe_3ds" }] }],
    ["wallet.savedCard", "expired", "options", 200, { preferred_payments: [{ is_expired: true }] }],
  ],
);
