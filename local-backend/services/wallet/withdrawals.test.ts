import assert from "node:assert/strict";
import { test } from "node:test";
import { ledger } from "../../core/ledger.ts";
import { setSwitchForNextRequests } from "../../core/switches.ts";
import { startBackend, userId, withHeaders } from "../../testing/backend.ts";
import { type SavedMethod, savedMethods } from "../../world/wallet/savedMethods.ts";

const { send, testRequestsAndSwitches } = startBackend("wallet");

const aWithdrawal = { amount: "12.50", type: "paysafe", currency: "USD", payment_type_id: `card-${userId}` };

testRequestsAndSwitches(
  {
    withdrawalMethods: {
      endpoint: "GET /auth/wallet/withdrawal/methods",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: [{ closed_loop_remain: 25.5, closed_loop_completed: false }] },
    },
    withdrawal: {
      endpoint: "POST /auth/wallet/withdraw",
      headers: withHeaders.tokenAndJurisdiction,
      form: aWithdrawal,
    },
  },
  [
    {
      backendSwitch: "wallet.withdrawal",
      value: "refused, with status 200",
      request: "withdrawal",
      response: { errors: { error_code: "insufficient_funds" } },
    },
    {
      backendSwitch: "wallet.withdrawalMethods",
      value: "all paid back",
      request: "withdrawalMethods",
      response: { data: [{ payment_type_id: `card-${userId}`, closed_loop_completed: true }] },
    },
  ],
);

type WithdrawalMethod = { type: string; cc_last4?: string; venmo_id?: string };
const firstDeposits: { type: string; token?: string; withdrawalMethod: WithdrawalMethod }[] = [
  { type: "paysafe", token: "card-token-MC-4444-1", withdrawalMethod: { type: "paysafe", cc_last4: "4444" } },
  { type: "paysafe_3ds", token: "card-token-VI-1111-1", withdrawalMethod: { type: "paysafe", cc_last4: "1111" } },
  {
    type: "paysafe_venmo",
    token: "venmo-token-1",
    withdrawalMethod: { type: "paysafe_venmo", venmo_id: "@jordan" },
  },
  { type: "paysafe_paypal", withdrawalMethod: { type: "paysafe_paypal" } },
  { type: "paysafe_mazooma", withdrawalMethod: { type: "paysafe_mazooma" } },
  { type: "paysafe_pay_by_bank", withdrawalMethod: { type: "paysafe_pay_by_bank" } },
];

for (const { type, token = "", withdrawalMethod } of firstDeposits)
  test(`a first deposit by ${type} can be withdrawn to the same method`, async () => {
    savedMethods.length = 0;
    const hasDynamicRedirect = /mazooma|bank|venmo/.test(type);
    const headers = () => ({
      ...withHeaders.tokenAndJurisdiction(),
      "dynamic-redirect": String(hasDynamicRedirect),
      "x-agent-source": "mobile",
    });
    const form = { type, amount: "25", currency: "USD", payment_token: token };
    const { body } = await send({ endpoint: "POST /auth/wallet/deposit", headers, form });
    const { payment_url: page } = body.data;
    if (page) await send({ endpoint: `GET ${new URL(page).pathname}/pay` });

    const readMethods = async () =>
      (await send({ endpoint: "GET /auth/wallet/withdrawal/methods", headers: withHeaders.tokenAndJurisdiction })).body
        .data;
    const [method] = await readMethods();
    assert.partialDeepStrictEqual(method, { ...withdrawalMethod, closed_loop_remain: 25 });
    const withdrawal = { ...aWithdrawal, amount: "25", type: method.type, payment_type_id: method.payment_type_id };
    await send({ endpoint: "POST /auth/wallet/withdraw", headers: withHeaders.tokenAndJurisdiction, form: withdrawal });
    assert.partialDeepStrictEqual(await readMethods(), [{ ...withdrawalMethod, closed_loop_remain: 0 }]);
  });

test("users must withdraw to each method what they have deposited by it, before any method can receive more", async () => {
  const card = savedMethods.find(({ id }) => id === `card-${userId}`);
  const paypal = savedMethods.find(({ id }) => id === `paypal-${userId}`);
  assert(card && paypal);
  paypal.unreturnedCents = 1_000;
  const withdraw = async ({ id, type }: SavedMethod, amount: string) => {
    const form = { amount, type, currency: "USD", payment_type_id: id };
    const { body } = await send({
      endpoint: "POST /auth/wallet/withdraw",
      headers: withHeaders.tokenAndJurisdiction,
      form,
    });
    return body.errors?.error_code ?? "paid";
  };
  // The service rejects the first withdrawal, so the $10 from PayPal are still owed.
  setSwitchForNextRequests("wallet.withdrawal", ["refused"]);
  assert.equal(await withdraw(paypal, "10"), "over_limit_withdraw");
  assert.equal(await withdraw(card, "50"), "withdraw_closed_loop");
  assert.equal(await withdraw(paypal, "10"), "paid");
  assert.equal(await withdraw(card, "50"), "paid");
  assert.deepEqual(
    ledger.lines.map(({ cents }) => cents),
    [-1_000, -5_000],
  );
});
