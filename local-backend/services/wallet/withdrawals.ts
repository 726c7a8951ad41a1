import { callerOf, morvane } from "../../core/morvane.ts";
import { movesMoney } from "../../core/movesMoney.ts";
import { type Answer, type Call, readForm, refuse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import type { User } from "../../world/users.ts";
import { payOut } from "../../world/wallet/payments.ts";
import type { SavedMethod } from "../../world/wallet/savedMethods.ts";
import { fundedWallet, logosOf, ownMethods, readAmount, refusePayment, refuseWithCodes } from "./paymentRequests.ts";

/** "one part refused" refuses the next request only. */
const withdrawalSwitch = defineSwitch("wallet.withdrawal", [
  "accepted",
  "refused",
  "refused with 200",
  "codes only",
  "one part refused",
]);
const methodsSwitch = defineSwitch("wallet.withdrawalMethods", [
  "own",
  "none",
  "one",
  "owed",
  "all paid back",
  "expired",
]);

function withdrawalMethods(user: User): SavedMethod[] {
  const own = ownMethods(user);
  const cards = own.filter(({ isExpired }) => !isExpired);
  if (methodsSwitch.value === "none") return [];
  if (methodsSwitch.value === "one") return cards.slice(0, 1);
  if (methodsSwitch.value === "owed") return cards.map((method, index) => ({ ...method, owed: 2_550 + index * 1_000 }));
  if (methodsSwitch.value === "all paid back") return cards.map((method) => ({ ...method, owed: 0 }));
  if (methodsSwitch.value === "expired") return own.map((method) => ({ ...method, isExpired: true }));
  return own;
}

function withdraw(call: Call): Answer {
  const user = callerOf(call, "funded", "form");
  const form = readForm(call);
  const cents = readAmount(form.get("amount"));
  const method = ownMethods(user).find(({ id }) => id === form.get("payment_type_id"));
  if (!method || method.type !== form.get("type") || form.get("currency") !== "USD")
    refuse(422, "invalid_field", "The method or the currency is unknown.");
  const outcome = withdrawalSwitch.value === "one part refused" ? withdrawalSwitch.take() : withdrawalSwitch.value;
  if (outcome === "refused" || outcome === "one part refused") refusePayment("over_limit_withdraw");
  if (outcome === "refused with 200") refusePayment("insufficient_funds", 200);
  if (outcome === "codes only") refuseWithCodes("under_min_withdraw_limit");
  const wallet = fundedWallet(call);
  if (cents > user[wallet].real) refusePayment("insufficient_funds");
  if (cents > 0) payOut({ user, wallet, cents, method: method.type, savedMethodId: method.id });
  return { json: { success: true } };
}

function readMethods(call: Call): Answer {
  const methods = withdrawalMethods(callerOf(call, "funded"));
  const isPaidBack = methods.every(({ owed }) => owed === 0);
  return {
    json: {
      data: methods.map((method) => ({
        type: method.type,
        payment_type_id: method.id,
        cc_type: method.brand,
        cc_last4: method.last4,
        venmo_id: method.venmoId,
        payment_logos: logosOf(call, method.type, method.brand),
        is_expired: method.isExpired,
        closed_loop_remain: method.owed / 100,
        closed_loop_completed: isPaidBack,
        name: method.email || method.brand,
      })),
    },
  };
}

const withdrawals: Service = {
  routes: {
    [`GET ${morvane}/auth/wallet/withdrawal/methods`]: readMethods,
    [`POST ${morvane}/auth/wallet/withdraw`]: movesMoney("withdrawal", withdraw),
  },
};

export default withdrawals;
