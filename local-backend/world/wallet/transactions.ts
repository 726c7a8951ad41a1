import { randomUUID } from "node:crypto";
import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { type User, users } from "../users.ts";
import { spentAmounts, type WalletName } from "../wallets.ts";
import type { PaymentMethod } from "./providers.ts";
import type { Card } from "./savedMethods.ts";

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
  /** In cents. Negative if the money leaves the wallet. */
  cents: number;
  createdAt: number;
  updatedAt: number;
  method?: PaymentMethod;
  savedMethodId?: string;
  card?: Card;
  /** When the provider will charge the deposit, if it does so later. */
  chargeDueAt?: number;
  /** The wallet's balance after the transaction, in cents. */
  balanceAfter?: number;
  /** The deposits that the user's limits still allowed after the transaction, by period, in cents. Infinite without a limit. */
  limitsAfter?: { DAY: number; WEEK: number; MONTH: number };
};

/** The newest of each wallet come first. */
export const transactions: Transaction[] = [];

const day = 86_400_000;

/** One transaction for each status and action. `createHistory` repeats them to fill an account's history. */
const pastTransactions: Pick<Transaction, "action" | "status" | "cents" | "method">[] = [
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

/** How an account without money has lost it. */
const lostStake: (typeof pastTransactions)[number] = { action: "debit", status: "DEBIT", cents: -10_000 };

export const hasFailed = ({ status }: Pick<Transaction, "status">) =>
  /FAILED|DECLINED|EXPIRED|ABORTED|CANCELLED/.test(status);

/** The change to the balance, in cents. */
export const balanceChangeOf = ({ status, cents }: Pick<Transaction, "status" | "cents">) =>
  status === "PAYMENT_CREATED" || hasFailed({ status }) ? 0 : cents;

/** Returns a user's past transactions, newest first. Their balances are computed backwards from the current one. */
function createHistory(
  { id: userId, ...user }: User,
  wallet: WalletName,
  { count, daysApart }: { count: number; daysApart: number },
): Transaction[] {
  let balance = user[wallet].real + user[wallet].bonus;
  const repeated = balance ? pastTransactions : [lostStake, ...pastTransactions];
  return Array.from({ length: count }, (_, index) => {
    // Nothing happened in the month and a half before the latest 13 transactions.
    const gap = index > 12 ? 45 : 0;
    const createdAt = clock.now() - (1 + index * daysApart + gap) * day;
    const transaction = repeated[index % repeated.length] as (typeof pastTransactions)[number];
    const balanceAfter = balance;
    balance -= balanceChangeOf(transaction);
    const id = `past-${userId}-${wallet === "wallet" ? "sportsbook-" : ""}${index}`;
    return { id, userId, wallet, createdAt, updatedAt: createdAt, balanceAfter, ...transaction };
  });
}

runNowAndOnReset(() => {
  const experienced = users.filter(({ flags }) => flags.HAS_USER_DEPOSITED);
  const all = experienced.flatMap((user) => {
    const hasLongHistory = user.username === "rich";
    return [
      ...createHistory(
        user,
        "fantasyWallet",
        hasLongHistory ? { count: 4000, daysApart: 0.25 } : { count: 50, daysApart: 5 },
      ),
      ...createHistory(user, "wallet", { count: 25, daysApart: 10 }),
    ];
  });
  transactions.splice(0, transactions.length, ...all);
  const deposits = all.filter(({ action, status }) => action === "deposit" && status === "PAYMENT_CONFIRMED");
  for (const { createdAt: at, userId, cents } of deposits)
    spentAmounts.push({ at, userId, spending: "deposit", cents });
});

export function addTransaction(details: Omit<Transaction, "id" | "createdAt" | "updatedAt">): Transaction {
  const now = clock.now();
  const transaction = { id: randomUUID(), createdAt: now, updatedAt: now, ...details };
  transactions.unshift(transaction);
  return transaction;
}
