import assert from "node:assert/strict";
import { test } from "node:test";
import { ledger } from "../../core/ledger.ts";
import { startBackend, user, userId, withHeaders } from "../../testing/backend.ts";

const { send, testRequests } = startBackend("wallet");

const aDeposit = { type: "paysafe", amount: "25", currency: "USD", payment_type_id: `card-${userId}` };
const paying = (isByLink: boolean) => () => ({
  ...withHeaders.product(),
  "dynamic-redirect": String(isByLink),
  "x-agent-source": "mobile",
});

const bankDeposit = {
  ask: "POST /auth/wallet/deposit",
  headers: paying(true),
  form: { type: "paysafe_mazooma", amount: "12.5", currency: "USD" },
};

testRequests(
  {
    deposit: {
      ask: "POST /auth/wallet/deposit",
      headers: paying(false),
      form: aDeposit,
      gives: { data: { status: "success", extra: {} } },
    },
    bankDeposit: { ...bankDeposit, gives: { data: {} } },
  },
  [
    ["wallet.deposit", "salvage", "deposit", 400, { errors: { error_code: "paysafe_error_3013" } }],
    ["wallet.deposit", "codes only", "deposit", 400, { error_codes: ["deposit_limit"] }],
    ["wallet.deposit", "not successful", "deposit", 200, { data: { status: "pending" } }],
  ],
);

test("a deposit over a provider's page moves the money once, and only when it is paid", async () => {
  const { body } = await send(bankDeposit);
  assert.equal(ledger.lines.length, 0);
  const { pathname } = new URL(body.data.payment_url);
  for (const status of ["paypal_success", "paypal_success", "paypal_error"]) {
    const end = await send({ ask: `GET ${pathname}/${status}?return=link` });
    assert.match(
      end.headers.get("location") ?? "",
      /^\/deposit-status\?selectedAmount=12\.5&paymentProvider=paysafe_mazooma&/,
    );
  }
  assert.deepEqual(
    ledger.lines.map(({ userId, kind, cents }) => ({ userId, kind, cents })),
    [{ userId, kind: "deposit", cents: 1250 }],
  );
  assert.equal(user().fantasyWallet.real, 11_250);
});
