import { callerOf, morvane } from "../../core/morvane.ts";
import { movesMoney } from "../../core/movesMoney.ts";
import { type Answer, type Call, readForm, readJson, refuse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { openDeposit, payIn, settleDeposit } from "../../world/wallet/payments.ts";
import type { Card, PaymentMethod } from "../../world/wallet/savedMethods.ts";
import { transactions } from "../../world/wallet/transactions.ts";
import { leftWithinLimits } from "../../world/wallets.ts";
import {
  fundedWallet,
  isPaymentMethod,
  ownMethods,
  readAmount,
  refusePayment,
  refuseWithCodes,
} from "./paymentRequests.ts";

/** "not successful" charges all the same. */
const depositSwitch = defineSwitch("wallet.deposit", [
  "accepted",
  "not successful",
  "salvage",
  "declined",
  "codes only",
  "without a code",
]);

const redirected: PaymentMethod[] = ["paysafe_paypal", "paysafe_mazooma", "paysafe_pay_by_bank"];
const returnsByLink: PaymentMethod[] = ["paysafe_mazooma", "paysafe_pay_by_bank", "paysafe_venmo"];

/** What the card provider's tokens stand for. */
function cardOf(token: string | null): Card | undefined {
  const [, brand, last4] = /^card-token-(\w\w)-(\d{4})-/.exec(token ?? "") ?? [];
  return brand && last4 ? { brand, last4 } : undefined;
}

function deposit(call: Call): Answer {
  const user = callerOf(call, "funded", "form");
  const form = readForm(call);
  const type = form.get("type");
  const cents = readAmount(form.get("amount"));
  if (!isPaymentMethod(type) || form.get("currency") !== "USD")
    refuse(422, "invalid_field", "The type or the currency is unknown.");
  if (call.headers["dynamic-redirect"] !== String(returnsByLink.includes(type)))
    refuse(400, "dynamic_redirect_wrong", "DYNAMIC-REDIRECT is missing or doesn't fit the type.");
  const source = call.headers["x-agent-source"];
  if (source !== "web" && source !== "mobile")
    refuse(400, "agent_source_missing", "X-Agent-Source must be web or mobile.");

  const outcome = depositSwitch.value;
  if (outcome === "salvage") refusePayment("paysafe_error_3013");
  if (outcome === "declined") refusePayment("paysafe_error_3022");
  if (outcome === "codes only") refuseWithCodes("deposit_limit");
  if (outcome === "without a code") refusePayment(undefined);
  if (cents > leftWithinLimits(user, "DEPOSIT")) refuseWithCodes("deposit_limit");

  const savedId = form.get("payment_type_id");
  const saved = ownMethods(user).find(({ id }) => id === savedId);
  if (savedId && !saved) refusePayment("invalid_payment_token");
  const card = cardOf(form.get("payment_token"));
  const payment = { user, wallet: fundedWallet(call), cents, method: type, savedMethodId: saved?.id, card };
  const isRedirected = redirected.includes(type);
  if (!isRedirected && !saved && !form.get("payment_token")) refusePayment("invalid_payment_token");
  const transaction = isRedirected ? openDeposit(payment) : payIn(payment);

  const page = new URL(`/services/payments/provider/${transaction.id}`, call.url);
  // Bank pages and the browser window come back by the deposit-status link, the others by an address of their own.
  const isByLink = source === "web" || (type !== "paysafe_paypal" && !saved);
  if (isByLink) page.searchParams.set("return", "link");
  const status = outcome === "not successful" ? "pending" : "success";
  return {
    json: {
      data: { payment_url: isRedirected ? page.href : "", status, extra: { user_wallet_id: transaction.id } },
    },
  };
}

function rejectDeposit(call: Call): Answer {
  const user = callerOf(call, "played", "json");
  const { user_wallet_id: id } = readJson<{ user_wallet_id: string }>(call);
  const waiting = transactions.find((transaction) => transaction.id === id && transaction.userId === user.id);
  if (waiting?.status !== "PAYMENT_CREATED") return { json: { success: false } };
  settleDeposit(waiting, "PAYMENT_CANCELLED");
  return { json: { success: true } };
}

const deposits: Service = {
  routes: {
    [`POST ${morvane}/auth/wallet/deposit`]: movesMoney("deposit", deposit),
    [`POST ${morvane}/auth/wallet/reject-deposit`]: rejectDeposit,
  },
};

export default deposits;
