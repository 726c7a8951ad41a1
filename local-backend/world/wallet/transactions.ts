import { randomUUID } from "node:crypto";
import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { type User, users } from "../users.ts";
import type { WalletName } from "../wallets.ts";
import type { Card, PaymentMethod } from "./savedMethods.ts";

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
  updatedAt: number;
  method?: PaymentMethod;
  savedMethodId?: string;
  card?: Card;
  /** When a provider that takes its time will charge a deposit. */
  chargedAt?: number;
  /** In cents: what was in the wallet afterwards, and what the limits of each period still left for deposits. */
  after?: { balance: number; DAY: number; WEEK: number; MONTH: number };
};

/** The newest first. */
export const transactions: Transaction[] = [];

const day = 86_400_000;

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

const pastOf = ({ id: userId }: User): Transaction[] =>
  Array.from({ length: 50 }, (_, index) => {
    // Every five days, with one month and a half without any.
    const createdAt = clock.now() - (1 + index * 5 + (index > 12 ? 45 : 0)) * day;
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
  const experienced = users.filter(({ flags }) => flags.HAS_USER_DEPOSITED);
  transactions.splice(0, transactions.length, ...experienced.flatMap(pastOf));
});

export function record(wish: Omit<Transaction, "id" | "createdAt" | "updatedAt">): Transaction {
  const now = clock.now();
  const transaction = { id: randomUUID(), createdAt: now, updatedAt: now, ...wish };
  transactions.unshift(transaction);
  return transaction;
}
