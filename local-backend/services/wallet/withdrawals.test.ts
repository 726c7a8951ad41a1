import { startBackend, userId, withHeaders } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

const aWithdrawal = { amount: "12.50", type: "paysafe", currency: "USD", payment_type_id: `card-${userId}` };

testRequests(
  {
    withdrawalMethods: {
      ask: "GET /auth/wallet/withdrawal/methods",
      headers: withHeaders.product,
      gives: { data: [{ closed_loop_remain: 25.5, closed_loop_completed: false }] },
    },
    withdrawal: { ask: "POST /auth/wallet/withdraw", headers: withHeaders.product, form: aWithdrawal, gives: {} },
  },
  [
    ["wallet.withdrawal", "refused with 200", "withdrawal", 200, { errors: { error_code: "insufficient_funds" } }],
    [
      "wallet.withdrawalMethods",
      "all paid back",
      "withdrawalMethods",
      200,
      { data: [{ closed_loop_completed: true }] },
    ],
  ],
);
