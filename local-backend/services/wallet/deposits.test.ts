import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { ledger } from "../../core/ledger.ts";
import { setSwitchForNextRequests } from "../../core/switches.ts";
import { startBackend, user, userId, withHeaders } from "../../testing/backend.ts";
import type { Limit } from "../../world/users.ts";
import { type PaymentMethod, providers } from "../../world/wallet/providers.ts";
import { saveMethod } from "../../world/wallet/savedMethods.ts";
import { countTowardsLimits, getUsedAmount } from "../../world/wallets.ts";

const { send, testRequestsAndSwitches } = startBackend("wallet");

const aDeposit = { type: "paysafe", amount: "25", currency: "USD", payment_type_id: `card-${userId}` };
/** Returns a function that creates the headers of one request, with a new access token. */
const depositHeaders = (method: PaymentMethod) => () => ({
  ...withHeaders.tokenAndJurisdiction(),
  "dynamic-redirect": String(providers[method].dynamicRedirect),
  "x-agent-source": "mobile",
});

const bankDeposit = {
  endpoint: "POST /auth/wallet/deposit",
  headers: depositHeaders("paysafe_mazooma"),
  form: { type: "paysafe_mazooma", amount: "12.5", currency: "USD" },
};

testRequestsAndSwitches(
  {
    deposit: {
      endpoint: "POST /auth/wallet/deposit",
      headers: depositHeaders("paysafe"),
      form: aDeposit,
      response: { data: { status: "success", extra: {} } },
    },
    bankDeposit: { ...bankDeposit, response: { data: {} } },
  },
  [
    {
      backendSwitch: "wallet.deposit",
      value: "declined with alternatives",
      request: "deposit",
      status: 400,
      response: { errors: { error_code: "paysafe_error_3013" } },
    },
    {
      backendSwitch: "wallet.deposit",
      value: "above a limit",
      request: "deposit",
      status: 400,
      response: { error_codes: ["deposit_limit"] },
    },
    {
      backendSwitch: "wallet.deposit",
      value: "not successful",
      request: "deposit",
      response: { data: { status: "pending" } },
    },
  ],
);

// Only the first button has an effect.
const visits: { pressed: string[]; outcome: string; paidCents: number[] }[] = [
  { pressed: ["pay", "pay", "fail"], outcome: "paypal_success", paidCents: [1250] },
  { pressed: ["fail", "pay"], outcome: "paypal_error", paidCents: [] },
  { pressed: ["leave"], outcome: "paypal_default", paidCents: [] },
];

for (const { pressed, outcome, paidCents } of visits)
  test(`after the buttons ${pressed.join(", ")}, a payment page returns to the app with ${outcome}`, async () => {
    const { body } = await send(bankDeposit);
    const { pathname } = new URL(body.data.payment_url);
    for (const step of pressed) {
      // With this parameter, the page redirects to a link that opens the app.
      const { headers } = await send({ endpoint: `GET ${pathname}/${step}?return=link` });
      const query = `selectedAmount=12.5&paymentProvider=paysafe_mazooma&currentStatus=${outcome}`;
      assert.equal(headers.get("location"), `/deposit-status?${query}`);
      // Without it, it redirects to a page that the app recognises by its URL.
      const { headers: headersWithoutLink } = await send({ endpoint: `GET ${pathname}/${step}` });
      assert.equal(headersWithoutLink.get("location"), `${pathname}/outcome/${outcome}`);
    }
    assert.deepEqual(
      ledger.lines.map(({ cents }) => cents),
      paidCents,
    );
  });

type Ending = "opens a link to the app" | "ends at a recognised URL";
// On phones, the pages of PayPal and of saved pay-by-bank accounts end at a URL. All others open a link.
const endings: { method: PaymentMethod; isSaved: boolean; client: "mobile" | "web"; ending: Ending }[] = [
  { method: "paysafe_paypal", isSaved: true, client: "mobile", ending: "ends at a recognised URL" },
  { method: "paysafe_paypal", isSaved: true, client: "web", ending: "opens a link to the app" },
  { method: "paysafe_pay_by_bank", isSaved: false, client: "mobile", ending: "opens a link to the app" },
  { method: "paysafe_pay_by_bank", isSaved: true, client: "mobile", ending: "ends at a recognised URL" },
  { method: "paysafe_mazooma", isSaved: true, client: "mobile", ending: "opens a link to the app" },
];

for (const { method, isSaved, client, ending } of endings)
  test(`in the ${client} client, the payment page of a ${isSaved ? "saved" : "new"} ${method} ${ending}`, async () => {
    const form = { ...bankDeposit.form, type: method, payment_type_id: isSaved ? saveMethod(user(), method).id : "" };
    const headers = () => ({ ...depositHeaders(method)(), "x-agent-source": client });
    const { body } = await send({ ...bankDeposit, headers, form });
    assert.equal(new URL(body.data.payment_url).searchParams.has("return"), ending === "opens a link to the app");
  });

test("a cancelled deposit can no longer be paid", async () => {
  const { body } = await send(bankDeposit);
  const json = { user_wallet_id: body.data.extra.user_wallet_id };
  const reject = () =>
    send({ endpoint: "POST /auth/wallet/reject-deposit", headers: withHeaders.tokenJurisdictionAndJson, json });
  assert.deepEqual([(await reject()).body, (await reject()).body], [{ success: true }, { success: false }]);
  await send({ endpoint: `GET ${new URL(body.data.payment_url).pathname}/pay` });
  assert.equal(ledger.lines.length, 0);
});

test("deposits can't exceed a limit by a cent, even from two open payment pages", async () => {
  const dailyLimit: Limit = {
    id: "1",
    type: "DEPOSIT",
    duration: "DAY",
    amount: 10_000,
    newAmount: null,
    goesLiveAt: 0,
  };
  user().limits.push(dailyLimit);
  countTowardsLimits(user(), "deposit", 2_000);
  const pay = (amount: string) =>
    send({ endpoint: "POST /auth/wallet/deposit", headers: depositHeaders("paysafe"), form: { ...aDeposit, amount } });
  assert.deepEqual((await pay("80.01")).body.error_codes, ["deposit_limit"]);
  // 20 were used before. With 67.50 and one bank deposit of 12.50, the limit of 100 is reached.
  const pages = [await send(bankDeposit), await send(bankDeposit)];
  assert.equal((await pay("67.5")).status, 200);
  for (const { body } of pages) await send({ endpoint: `GET ${new URL(body.data.payment_url).pathname}/pay` });
  assert.equal(getUsedAmount(user(), dailyLimit), 10_000);
  assert.deepEqual(
    ledger.lines.map(({ cents }) => cents),
    [6750, 1250],
  );
});

test("a delayed charge changes the balance when the provider completes it", async () => {
  setSwitchForNextRequests("wallet.deposit", ["charged later"]);
  await send({ endpoint: "POST /auth/wallet/deposit", headers: depositHeaders("paysafe"), form: aDeposit });
  clock.tick();
  assert.equal(ledger.lines.length, 0);
  clock.move(60_000);
  clock.tick(2); // the second tick must not charge again
  assert.equal(ledger.lines.length, 1);
});
