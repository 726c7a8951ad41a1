import assert from "node:assert/strict";
import { test } from "node:test";
import { startBackend, user, userId, withHeaders } from "../../testing/backend.ts";
import { makeDeposit } from "../../world/wallet/payments.ts";

const { send, testRequestsAndSwitches } = startBackend("wallet");

testRequestsAndSwitches({
  statement: {
    endpoint: "GET /auth/wallet/year-end-statement",
    headers: withHeaders.tokenAndJurisdiction,
    response: {
      data: {
        start_of_year_balance: "55.00",
        total_amount_deposited: 100,
        total_amount_wagered: 40,
        total_winnings: 90,
        total_successful_withdrawals: 105,
        end_of_year_balance: "100.00",
      },
    },
  },
  history: {
    endpoint: "GET /auth/wallet/transaction-activity?page=2",
    headers: withHeaders.tokenAndJurisdiction,
    response: { data: { transactions: { current_page: 2, last_page: 3 } } },
  },
  transaction: {
    endpoint: `GET /auth/wallet/transaction/past-${userId}-0`,
    headers: withHeaders.tokenAndJurisdiction,
    response: {
      data: { action: "deposit", to: "Kivo Fantasy Wallet", amount: 25, cc_last4: "1234", status_events: {} },
    },
  },
});

test("a deposit's details show the balance and the rest of the weekly limit right after it", async () => {
  const hundredDollars = 10_000; // in cents
  user().limits.push({
    id: "1",
    type: "DEPOSIT",
    duration: "WEEK",
    amount: hundredDollars,
    newAmount: null,
    goesLiveAt: 0,
  });
  const deposit = makeDeposit({ user: user(), wallet: "fantasyWallet", cents: 2_500, method: "paysafe_paypal" });
  makeDeposit({ user: user(), wallet: "fantasyWallet", cents: 1_000, method: "paysafe_paypal" });
  const { body } = await send({
    endpoint: `GET /auth/wallet/transaction/${deposit.id}`,
    headers: withHeaders.tokenAndJurisdiction,
  });
  assert.partialDeepStrictEqual(body.data, {
    before_balance: "125.00",
    after_balance: "150.00",
    daily_deposit_limit_after: null,
    weekly_deposit_limit_after: 25, // the user has deposited $50 on the day before
  });
});
