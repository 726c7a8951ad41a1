import { startBackend, userId, withHeaders } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests({
  statement: {
    ask: "GET /auth/wallet/year-end-statement",
    headers: withHeaders.product,
    gives: { data: { end_of_year_balance: "125.00" } },
  },
  history: {
    ask: "GET /auth/wallet/transaction-activity?page=2",
    headers: withHeaders.product,
    gives: { data: { transactions: { current_page: 2, last_page: 3 } } },
  },
  transaction: {
    ask: `GET /auth/wallet/transaction/past-${userId}-0`,
    headers: withHeaders.product,
    gives: { data: { action: "deposit", to: "Kivo Fantasy Wallet", amount: 25, cc_last4: "1234", status_events: {} } },
  },
});
