/*
 * Keeps all users' saved payment methods and transactions in two arrays in memory, and moves
 * wallet money for deposits and withdrawals. A deposit is recorded first and reaches the wallet
 * only when settleDeposit confirms it, while payOut takes the money at once. A reset refills both
 * arrays in place with sample data, so modules that import them keep seeing the current content.
 */
import { randomUUID } from "node:crypto";
import { clock } from "../core/clock.ts";
import { onReset } from "../core/onReset.ts";
import { type User, users } from "./users.ts";
import { countTowardsLimits, moveMoney, type WalletName } from "./wallets.ts";

export type PaymentMethod =
  | "paysafe"
  | "paysafe_3ds"
  | "paysafe_paypal"
  | "paysafe_mazooma"
  | "paysafe_pay_by_bank"
  | "paysafe_venmo"
  | "trustly";

/** A card or account that the user has paid with before. */
export type SavedMethod = {
  id: string;
  userId: string;
  type: PaymentMethod;
  /** The card's brand code, or the bank's name. */
  brand: string;
  last4: string;
  email: string;
  venmoId: string;
  isExpired: boolean;
  isRemovable: boolean;
  /** In cents: what was paid in with it and must go back the same way first. */
  owed: number;
};

export type TransactionStatus =
  | "PAYMENT_CREATED"
  | "PAYMENT_CONFIRMED"
  | "PAYMENT_ABORTED"
  | "PAYMENT_FAILED"
  | "PAYMENT_DECLINED"
  | "PAYMENT_EXPIRED"
  | "PAYMENT_CANCELLED"
  | "WITHDRAWAL"
  | "WITHDRAWAL_ATTEMPT"
  | "WITHDRAWAL_FAILED"
  | "WITHDRAWAL_CANCELLED"
  | "CREDIT"
  | "DEBIT";

export type Transaction = {
  /** The `user_wallet_id`. */
  id: string;
  userId: string;
  wallet: WalletName;
  action: "deposit" | "withdrawal" | "bonus" | "fre_bonus" | "adjustment" | "credit" | "debit";
  status: TransactionStatus;
  /** In cents; what leaves the wallet is negative. */
  cents: number;
  createdAt: number;
  /**
   * Equal to createdAt until settleDeposit changes the status.
   */
  updatedAt: number;
  method?: PaymentMethod;
  /**
   * The id of a SavedMethod, through which settleDeposit finds the method whose owed amount grows.
   */
  savedMethodId?: string;
};

export const savedMethods: SavedMethod[] = [];
/** The newest first. */
export const transactions: Transaction[] = [];

const day = 86_400_000;

/**
 * The wish is spread last, so its values replace the defaults.
 */
const aSavedMethod = (wish: Pick<SavedMethod, "id" | "userId" | "type"> & Partial<SavedMethod>): SavedMethod => ({
  brand: "VI",
  last4: "1234",
  email: "",
  venmoId: "",
  isExpired: false,
  isRemovable: true,
  owed: 0,
  ...wish,
});

/**
 * The ids contain the user's id because the methods of all users share one array and are looked up
 * by id alone.
 */
const methodsOf = ({ id: userId, email }: User) => [
  aSavedMethod({ id: `card-${userId}`, userId, type: "paysafe", owed: 2_550 }),
  aSavedMethod({ id: `old-card-${userId}`, userId, type: "paysafe", brand: "MC", last4: "5678", isExpired: true }),
  aSavedMethod({ id: `paypal-${userId}`, userId, type: "paysafe_paypal", brand: "", last4: "", email }),
  aSavedMethod({ id: `bank-${userId}`, userId, type: "trustly", brand: "First Local Bank", last4: "9012" }),
];

/** What an ordinary account has seen, once over every five days: enough for three pages, with every status. */
const past: Pick<Transaction, "action" | "status" | "cents" | "method">[] = [
  { action: "deposit", status: "PAYMENT_CONFIRMED", cents: 2_500, method: "paysafe" },
  { action: "debit", status: "DEBIT", cents: -1_000 },
  { action: "credit", status: "CREDIT", cents: 3_000 },
  { action: "withdrawal", status: "WITHDRAWAL", cents: -2_000, method: "paysafe" },
  { action: "bonus", status: "CREDIT", cents: 1_000 },
  { action: "deposit", status: "PAYMENT_DECLINED", cents: 5_000, method: "paysafe" },
  { action: "withdrawal", status: "WITHDRAWAL_ATTEMPT", cents: -1_500, method: "trustly" },
  { action: "fre_bonus", status: "CREDIT", cents: 500 },
  { action: "deposit", status: "PAYMENT_CREATED", cents: 1_000, method: "paysafe_paypal" },
  { action: "adjustment", status: "CREDIT", cents: 250 },
  { action: "withdrawal", status: "WITHDRAWAL_FAILED", cents: -1_000, method: "paysafe" },
  { action: "deposit", status: "PAYMENT_CANCELLED", cents: 2_000, method: "paysafe_pay_by_bank" },
  { action: "deposit", status: "PAYMENT_EXPIRED", cents: 2_000, method: "paysafe_mazooma" },
  { action: "withdrawal", status: "WITHDRAWAL_CANCELLED", cents: -700, method: "paysafe_venmo" },
  { action: "deposit", status: "PAYMENT_FAILED", cents: 1_200, method: "paysafe_venmo" },
  { action: "deposit", status: "PAYMENT_ABORTED", cents: 1_100, method: "paysafe" },
];

/**
 * Index 0 lies one day back, index 12 lies 61 days, index 13 lies 111 and index 49 lies 291, so a
 * user's sample is built with the newest first.
 */
const pastOf = ({ id: userId }: User): Transaction[] =>
  Array.from({ length: 50 }, (_, index) => {
    // Every five days, with one month and a half without any.
    const createdAt = clock.now() - (1 + index * 5 + (index > 12 ? 45 : 0)) * day;
    // The sixteen lines repeat: index 16 gets the first one again.
    const line = past[index % past.length] ?? past[0];
    return {
      id: `past-${userId}-${index}`,
      userId,
      wallet: "fantasyWallet",
      createdAt,
      updatedAt: createdAt,
      ...line,
    } as Transaction;
  });

onReset(() => {
  // Users without this flag start with neither saved methods nor transactions.
  const experienced = users.filter(({ flags }) => flags.HAS_USER_DEPOSITED);
  savedMethods.splice(0, savedMethods.length, ...experienced.flatMap(methodsOf));
  transactions.splice(0, transactions.length, ...experienced.flatMap(pastOf));
});

/**
 * The amount is positive in both directions, as payOut turns the sign itself.
 */
type Payment = { user: User; wallet: WalletName; cents: number; method: PaymentMethod; savedMethodId?: string };

/**
 * Stores the user's id instead of the user, and puts the transaction at the front to keep the
 * newest first. The returned object is the one in the array, so a later change of its status shows
 * in the list too.
 */
function record({ user, ...payment }: Payment, more: Pick<Transaction, "action" | "status">) {
  const now = clock.now();
  const transaction = { id: randomUUID(), userId: user.id, createdAt: now, updatedAt: now, ...payment, ...more };
  transactions.unshift(transaction);
  return transaction;
}

/** A deposit that waits for its provider. No money has moved. */
export const openDeposit = (payment: Payment): Transaction =>
  record(payment, { action: "deposit", status: "PAYMENT_CREATED" });

/** Ends a waiting deposit, once: confirmed, its money is in the wallet. */
export function settleDeposit(deposit: Transaction, status: TransactionStatus) {
  const user = users.find(({ id }) => id === deposit.userId);
  // A deposit that has left PAYMENT_CREATED is ignored, so a repeated confirmation can't add the
  // money twice.
  if (!user || deposit.status !== "PAYMENT_CREATED") return;
  deposit.status = status;
  deposit.updatedAt = clock.now();
  // Any other status ends the deposit without touching the wallet, the limits, the flag or the
  // owed amount.
  if (status !== "PAYMENT_CONFIRMED") return;
  moveMoney({ user, wallet: deposit.wallet, cents: deposit.cents, kind: "deposit", reference: deposit.id });
  countTowardsLimits(user, "DEPOSIT", deposit.cents);
  user.flags.HAS_USER_DEPOSITED = true;
  // A deposit without a saved method finds none here, and then no owed amount changes. With a card
  // that is owed 2,550 cents, a deposit of 2,500 raises this to 5,050.
  const method = savedMethods.find(({ id }) => id === deposit.savedMethodId);
  if (method) method.owed += deposit.cents;
}

/** A deposit that is charged at once. */
export function payIn(payment: Payment) {
  // Takes the same two steps as a deposit that waits, so limits and owed amounts are counted
  // alike. If the user is not in the list of users, the returned deposit is still PAYMENT_CREATED.
  const deposit = openDeposit(payment);
  settleDeposit(deposit, "PAYMENT_CONFIRMED");
  return deposit;
}

export function payOut(payment: Payment) {
  // The negative amount replaces the one from the payment, because transactions store what leaves
  // the wallet as negative.
  const withdrawal = record(
    { ...payment, cents: -payment.cents },
    { action: "withdrawal", status: "WITHDRAWAL_ATTEMPT" },
  );
  const { user, wallet, cents } = payment;
  moveMoney({ user, wallet, cents: -cents, kind: "withdrawal", reference: withdrawal.id });
  const method = savedMethods.find(({ id }) => id === payment.savedMethodId);
  // The owed amount stops at zero: with 2,550 cents owed, a withdrawal of 3,000 leaves 0, not
  // -450.
  if (method) method.owed = Math.max(0, method.owed - cents);
}
