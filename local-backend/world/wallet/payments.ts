import { clock } from "../../core/clock.ts";
import { findUser, isExcluded, type LimitDuration, type User } from "../users.ts";
import { changeBalance, countTowardsLimits, getRemainingLimit, type WalletName } from "../wallets.ts";
import { payDepositMatch } from "./depositMatches.ts";
import type { PaymentMethod } from "./providers.ts";
import { type Card, savedMethods, saveMethod } from "./savedMethods.ts";
import { addTransaction, type Transaction, type TransactionStatus, transactions } from "./transactions.ts";

type Payment = {
  user: User;
  wallet: WalletName;
  cents: number;
  method: PaymentMethod;
  savedMethodId?: string;
  /** Only for a card that isn't saved yet. */
  card?: Card;
};

/** Starts a deposit that waits for its provider. No money moves yet. */
export const startDeposit = ({ user, ...payment }: Payment) =>
  addTransaction({ ...payment, userId: user.id, action: "deposit", status: "PAYMENT_CREATED" });

function recordBalanceAndLimits(user: User, transaction: Transaction) {
  const { real, bonus } = user[transaction.wallet];
  const leftFor = (period: LimitDuration) => getRemainingLimit(user, "deposit", ({ duration }) => duration === period);
  transaction.balanceAfter = real + bonus;
  transaction.limitsAfter = { DAY: leftFor("DAY"), WEEK: leftFor("WEEK"), MONTH: leftFor("MONTH") };
}

/**
 * Ends a pending deposit, once. A confirmed one is credited unless the user has been excluded or would exceed a limit.
 */
export function settleDeposit(deposit: Transaction, status: TransactionStatus) {
  const { wallet, cents, method, id: reference } = deposit;
  const user = findUser(deposit.userId);
  if (!user || !method || deposit.status !== "PAYMENT_CREATED") return;
  const isAllowed = !isExcluded(user) && cents <= getRemainingLimit(user, "deposit");
  deposit.status = status === "PAYMENT_CONFIRMED" && !isAllowed ? "PAYMENT_DECLINED" : status;
  deposit.updatedAt = clock.now();
  if (deposit.status !== "PAYMENT_CONFIRMED") return;
  changeBalance({ user, wallet, cents, kind: "deposit", reference });
  countTowardsLimits(user, "deposit", cents);
  recordBalanceAndLimits(user, deposit);
  const saved = savedMethods.find(({ id }) => id === deposit.savedMethodId) ?? saveMethod(user, method, deposit.card);
  saved.unreturnedCents += cents; // must be withdrawn to the same card or account first
  deposit.savedMethodId = saved.id;
  payDepositMatch(user, deposit); // before the flag is set: a first deposit has its own match
  user.flags.HAS_USER_DEPOSITED = true;
}

/** Makes a deposit that is charged at once. */
export function makeDeposit(payment: Payment) {
  const deposit = startDeposit(payment);
  settleDeposit(deposit, "PAYMENT_CONFIRMED");
  return deposit;
}

/** The provider charges the deposit after a minute. */
export function chargeLater(deposit: Transaction) {
  deposit.chargeDueAt = clock.now() + 60_000;
}

clock.onTick(() => {
  for (const deposit of transactions)
    if (deposit.chargeDueAt && deposit.chargeDueAt <= clock.now()) settleDeposit(deposit, "PAYMENT_CONFIRMED");
});

/** Makes a withdrawal. Its money leaves the wallet at once, and the provider pays it out later. */
export function makeWithdrawal({ user, ...payment }: Payment) {
  const { wallet, cents } = payment;
  const withdrawal = addTransaction({
    ...payment,
    userId: user.id,
    cents: -cents,
    action: "withdrawal",
    status: "WITHDRAWAL_ATTEMPT",
  });
  changeBalance({ user, wallet, cents: -cents, kind: "withdrawal", reference: withdrawal.id });
  recordBalanceAndLimits(user, withdrawal);
  const savedMethod = savedMethods.find(({ id }) => id === payment.savedMethodId);
  if (savedMethod) savedMethod.unreturnedCents = Math.max(0, savedMethod.unreturnedCents - cents);
}
