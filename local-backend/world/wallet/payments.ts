import { clock } from "../../core/clock.ts";
import { findUser, type User } from "../users.ts";
import { countTowardsLimits, moveMoney, type WalletName } from "../wallets.ts";
import { type Card, keepMethod, type PaymentMethod, savedMethods } from "./savedMethods.ts";
import { record, type Transaction, type TransactionStatus } from "./transactions.ts";

type Payment = {
  user: User;
  wallet: WalletName;
  cents: number;
  method: PaymentMethod;
  savedMethodId?: string;
  /** Only of a card that isn't saved yet. */
  card?: Card;
};

/** A deposit that waits for its provider. No money has moved. */
export const openDeposit = ({ user, ...payment }: Payment) =>
  record({ ...payment, userId: user.id, action: "deposit", status: "PAYMENT_CREATED" });

/** Ends a waiting deposit, once: confirmed, its money is in the wallet. */
export function settleDeposit(deposit: Transaction, status: TransactionStatus) {
  const user = findUser(deposit.userId);
  if (!user || deposit.status !== "PAYMENT_CREATED") return;
  deposit.status = status;
  deposit.updatedAt = clock.now();
  if (status !== "PAYMENT_CONFIRMED") return;
  moveMoney({ user, wallet: deposit.wallet, cents: deposit.cents, kind: "deposit", reference: deposit.id });
  countTowardsLimits(user, "DEPOSIT", deposit.cents);
  user.flags.HAS_USER_DEPOSITED = true;
  if (!deposit.method) return;
  const saved = savedMethods.find(({ id }) => id === deposit.savedMethodId);
  const method = saved ?? keepMethod(user, deposit.method, deposit.card);
  method.owed += deposit.cents;
  deposit.savedMethodId = method.id;
}

/** A deposit that is charged at once. */
export function payIn(payment: Payment) {
  const deposit = openDeposit(payment);
  settleDeposit(deposit, "PAYMENT_CONFIRMED");
  return deposit;
}

/** A withdrawal: its money has left the wallet, and waits for the provider. */
export function payOut({ user, ...payment }: Payment) {
  const { wallet, cents } = payment;
  const withdrawal = record({
    ...payment,
    userId: user.id,
    cents: -cents,
    action: "withdrawal",
    status: "WITHDRAWAL_ATTEMPT",
  });
  moveMoney({ user, wallet, cents: -cents, kind: "withdrawal", reference: withdrawal.id });
  const method = savedMethods.find(({ id }) => id === payment.savedMethodId);
  if (method) method.owed = Math.max(0, method.owed - cents);
}
