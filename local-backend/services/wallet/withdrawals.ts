import { withMoneyFailureSwitch } from "../../core/failureSwitches.ts";
import { morvaneRoutes, requireActiveUser, requireUser } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { readForm, refuse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineRequestSwitch, defineSwitch } from "../../core/switches.ts";
import { aWithdrawalMethod } from "../../world/records.ts";
import type { User } from "../../world/users.ts";
import { makeWithdrawal } from "../../world/wallet/payments.ts";
import type { SavedMethod } from "../../world/wallet/savedMethods.ts";
import { addTransaction } from "../../world/wallet/transactions.ts";
import {
  getSavedMethods,
  logosOf,
  readCents,
  refusePayment,
  refuseWithCodeList,
  walletNameOf,
} from "./paymentRequests.ts";

/** The outcomes of the next withdrawals. Of those that fail, only "declined" ones appear in the history. */
const nextOutcome = defineRequestSwitch("wallet.withdrawal", [
  "accepted",
  "declined",
  "refused",
  "refused, with status 200",
  "below the minimum",
]);
const methodsSwitch = defineSwitch("wallet.withdrawalMethods", [
  "unchanged",
  "none",
  "one",
  "all paid back",
  "expired",
]);

function getWithdrawalMethods(user: User): SavedMethod[] {
  const methods = getSavedMethods(user);
  const validMethods = methods.filter(({ isExpired }) => !isExpired);
  if (methodsSwitch.value === "none") return [];
  if (methodsSwitch.value === "one") return validMethods.slice(0, 1);
  if (methodsSwitch.value === "all paid back") return validMethods.map((method) => ({ ...method, unreturnedCents: 0 }));
  if (methodsSwitch.value === "expired") return methods.map((method) => ({ ...method, isExpired: true }));
  return methods;
}

function withdraw(request: ServiceRequest): ResponseTo<"POST /auth/wallet/withdraw"> {
  const user = requireActiveUser(request, { jurisdiction: "not empty", contentType: "form" });
  const form = readForm(request);
  const cents = readCents(form.get("amount"));
  const methods = getWithdrawalMethods(user);
  const method = methods.find(({ id }) => id === form.get("payment_type_id"));
  if (!method || method.type !== form.get("type") || form.get("currency") !== "USD")
    refuse(422, "invalid_field", "The method or the currency is unknown.");
  const outcome = nextOutcome();
  if (outcome === "refused") refusePayment("over_limit_withdraw");
  if (outcome === "refused, with status 200") refusePayment("insufficient_funds", 200);
  if (outcome === "below the minimum") refuseWithCodeList("under_min_withdraw_limit");
  if (!user.flags.CAN_WITHDRAW) refusePayment("user_not_verified");
  // Users must withdraw as much to each method as they have deposited by it, before any method can receive more.
  const isOtherMethodOwed = methods.some((other) => other.id !== method.id && other.unreturnedCents > 0);
  if (cents > method.unreturnedCents && isOtherMethodOwed) refusePayment("withdraw_closed_loop");
  const wallet = walletNameOf(request);
  if (cents > user[wallet].real) refusePayment("insufficient_funds");
  const payment = { wallet, cents, method: method.type, savedMethodId: method.id };
  if (outcome === "declined") {
    addTransaction({ ...payment, userId: user.id, cents: -cents, action: "withdrawal", status: "WITHDRAWAL_FAILED" });
    refusePayment();
  }
  // When the app splits a withdrawal between methods, a share may be $0. It succeeds, but isn't a payment.
  if (cents > 0) makeWithdrawal({ user, ...payment });
  return { json: { success: true } };
}

function readMethods(request: ServiceRequest): ResponseTo<"GET /auth/wallet/withdrawal/methods"> {
  const methods = getWithdrawalMethods(requireUser(request, { jurisdiction: "not empty" }));
  return {
    json: {
      data: methods.map((method) => ({
        ...aWithdrawalMethod(),
        type: method.type,
        payment_type_id: method.id,
        cc_type: method.brand,
        cc_last4: method.last4,
        venmo_id: method.venmoId,
        payment_logos: logosOf(request, method.type, method.brand),
        is_expired: method.isExpired,
        closed_loop_remain: method.unreturnedCents / 100,
        closed_loop_completed: method.unreturnedCents === 0,
        name: method.email || method.brand,
      })),
    },
  };
}

const withdrawals: Service = {
  routes: morvaneRoutes({
    "GET /auth/wallet/withdrawal/methods": readMethods,
    "POST /auth/wallet/withdraw": withMoneyFailureSwitch("withdrawal", withdraw),
  }),
};

export default withdrawals;
