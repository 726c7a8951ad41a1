import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { ledger } from "../../core/ledger.ts";
import { setSwitchForNextRequests } from "../../core/switches.ts";
import { startBackend, user, userId, withHeaders } from "../../testing/backend.ts";
import type { PaymentMethod } from "../../world/wallet/providers.ts";
import { saveMethod } from "../../world/wallet/savedMethods.ts";

const { send, testRequests } = startBackend("wallet");

const aDeposit = { type: "paysafe", amount: "25", currency: "USD", payment_type_id: `card-${userId}` };
const depositHeaders = (isByLink: boolean) => () => ({
  ...withHeaders.product(),
  "dynamic-redirect": String(isByLink),
  "x-agent-source": "mobile",
});

const bankDeposit = {
  endpoint: "POST /auth/wallet/deposit",
  headers: depositHeaders(true),
  form: { type: "paysafe_mazooma", amount: "12.5", currency: "USD" },
};

testRequests(
  {
    deposit: {
      endpoint: "POST /auth/wallet/deposit",
      headers: depositHeaders(false),
      form: aDeposit,
      response: { data: { status: "success", extra: {} } },
    },
    bankDeposit: { ...bankDeposit, response: { data: {} } },
  },
  [
    {
      switch: "wallet.deposit",
      value: "declined with alternatives",
      request: "deposit",
      status: 400,
      response: { errors: { error_code: "paysafe_error_3013" } },
    },
    {
      switch: "wallet.deposit",
      value: "above a limit",
      request: "deposit",
      status: 400,
      response: { error_codes: ["deposit_limit"] },
    },
    {
      switch: "wallet.deposit",
      value: "not successful",
      request: "deposit",
      response: { data: { status: "pending" } },
    },
  ],
);

const steps: [steps: string[], outcome: string, paid: number[]][] = [
  [["pay", "pay", "fail"], "paypal_success", [1250]],
  [["fail", "pay"], "paypal_error", []],
  [["leave"], "paypal_default", []],
];

for (const [taken, outcome, paid] of steps)
  test(`after the steps ${taken.join(", ")}, a payment page returns to the app with ${outcome}`, async () => {
    const { body } = await send(bankDeposit);
    const { pathname } = new URL(body.data.payment_url);
    for (const step of taken) {
      const { headers } = await send({ endpoint: `GET ${pathname}/${step}?return=link` });
      const query = `selectedAmount=12.5&paymentProvider=paysafe_mazooma&currentStatus=${outcome}`;
      assert.equal(headers.get("location"), `/deposit-status?${query}`);
      const { headers: headersWithoutLink } = await send({ endpoint: `GET ${pathname}/${step}` });
      assert.equal(headersWithoutLink.get("location"), `${pathname}/${outcome}`);
    }
    assert.deepEqual(
      ledger.lines.map(({ cents }) => cents),
      paid,
    );
  });

const returns: [type: PaymentMethod, isSaved: boolean, source: string, isByLink: boolean][] = [
  ["paysafe_paypal", true, "mobile", false],
  ["paysafe_paypal", true, "web", true],
  ["paysafe_pay_by_bank", false, "mobile", true],
  ["paysafe_pay_by_bank", true, "mobile", false],
  ["paysafe_mazooma", true, "mobile", true],
];

for (const [type, isSaved, source, isByLink] of returns)
  test(`a payment with a ${isSaved ? "saved" : "new"} ${type} returns to the ${source} app ${isByLink ? "by link" : "within its page"}`, async () => {
    const form = { ...bankDeposit.form, type, payment_type_id: isSaved ? saveMethod(user(), type).id : "" };
    const headers = () => ({ ...depositHeaders(type !== "paysafe_paypal")(), "x-agent-source": source });
    const { body } = await send({ ...bankDeposit, headers, form });
    assert.equal(new URL(body.data.payment_url).searchParams.has("return"), isByLink);
  });

test("a cancelled deposit can no longer be paid", async () => {
  const { body } = await send(bankDeposit);
  const json = { user_wallet_id: body.data.extra.user_wallet_id };
  const reject = () =>
    send({ endpoint: "POST /auth/wallet/reject-deposit", headers: withHeaders.productAndJson, json });
  assert.deepEqual([(await reject()).body, (await reject()).body], [{ success: true }, { success: false }]);
  await send({ endpoint: `GET ${new URL(body.data.payment_url).pathname}/pay` });
  assert.equal(ledger.lines.length, 0);
});

test("deposits can't exceed the limit by a cent, even from two open payment pages", async () => {
  const used = { amount: 10_000, used: 2_000, newAmount: null, goesLiveAt: 0 };
  user().limits.push({ id: "1", type: "DEPOSIT", duration: "DAY", ...used });
  const pay = (amount: string) =>
    send({ endpoint: "POST /auth/wallet/deposit", headers: depositHeaders(false), form: { ...aDeposit, amount } });
  assert.deepEqual((await pay("80.01")).body.error_codes, ["deposit_limit"]);
  const pages = [await send(bankDeposit), await send(bankDeposit)];
  assert.equal((await pay("67.5")).status, 200);
  for (const { body } of pages) await send({ endpoint: `GET ${new URL(body.data.payment_url).pathname}/pay` });
  assert.equal(user().limits[0]?.used, 10_000);
  assert.deepEqual(
    ledger.lines.map(({ cents }) => cents),
    [6750, 1250],
  );
});

test("a delayed charge changes the balance when the provider completes it", async () => {
  setSwitchForNextRequests("wallet.deposit", ["charged later"]);
  await send({ endpoint: "POST /auth/wallet/deposit", headers: depositHeaders(false), form: aDeposit });
  clock.step();
  assert.equal(ledger.lines.length, 0);
  clock.move(60_000);
  clock.step(2);
  assert.equal(ledger.lines.length, 1);
});
