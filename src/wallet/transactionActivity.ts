import { path } from "../foundation/rest/fields";
import { morvaneWallet } from "../foundation/rest/morvane";

export const TransactionTypes = {
  ALL_TYPES: "all_types",
  WITHDRAWAL: "withdrawal",
  DEPOSIT: "deposit",
  ADJUSTMENT: "adjustment",
  BONUS: "bonus",
  FRE_BONUS: "fre_bonus",
  CREDIT: "credit",
  DEBIT: "debit",
} as const;
export type TransactionTypes = (typeof TransactionTypes)[keyof typeof TransactionTypes];

export const TransactionStatus = {
  withdrawalSuccess: "WITHDRAWAL",
  withdrawalPending: "WITHDRAWAL_ATTEMPT",
  withdrawalFailed: "WITHDRAWAL_FAILED",
  withdrawalCancelled: "WITHDRAWAL_CANCELLED",
  paymentSuccess: "PAYMENT_CONFIRMED",
  paymentPending: "PAYMENT_CREATED",
  paymentAborted: "PAYMENT_ABORTED",
  paymentFailed: "PAYMENT_FAILED",
  paymentDeclined: "PAYMENT_DECLINED",
  paymentExpired: "PAYMENT_EXPIRED",
  paymentCancelled: "PAYMENT_CANCELLED",
} as const;

const pending: readonly string[] = [TransactionStatus.withdrawalPending, TransactionStatus.paymentPending];
const failed: readonly string[] = [
  TransactionStatus.withdrawalFailed,
  TransactionStatus.withdrawalCancelled,
  TransactionStatus.paymentAborted,
  TransactionStatus.paymentFailed,
  TransactionStatus.paymentDeclined,
  TransactionStatus.paymentExpired,
  TransactionStatus.paymentCancelled,
];

export const isPendingTransaction = (status: string) => pending.includes(status);
export const isFailedTransaction = (status: string) => failed.includes(status);

/** One movement of the wallet's money. */
export type TransactionActivityRow = {
  /** Names it, also in its details. */
  user_wallet_id: string;
  transaction_id?: string | null;
  /** One of `TransactionTypes`, or another. */
  action: string;
  /** One of `TransactionStatus`, or another. */
  status: string;
  /** In dollars; below 0 for what leaves the wallet. */
  amount: number;
  /** In epoch milliseconds. */
  created_at: number;
  failed_reason?: string | null;
  /** One of `PaymentMethodTypes`. */
  payment_method?: string | null;
  cc_last4?: string | null;
  email?: string | null;
  venmo_id?: string | null;
};

export type TransactionPage = { current_page: number; last_page: number; data: TransactionActivityRow[] };

type TransactionFilter = {
  type?: TransactionTypes;
  /** Days, as in "2026-03-05". */
  dateFrom?: string;
  dateTo?: string;
};

/** A page of a wallet's history, the newest first. Pages count from 1. Without a jurisdiction it is the funded wallet. */
export const getTxnActivity = ({ type, dateFrom, dateTo }: TransactionFilter, page: number, jurisdiction?: string) =>
  morvaneWallet.get<{ data: { transactions: TransactionPage } }>(path`/auth/wallet/transaction-activity`, {
    query: {
      date_to: dateTo,
      date_from: dateFrom,
      type: type === TransactionTypes.ALL_TYPES ? undefined : type,
      page,
    },
    headers: jurisdiction === undefined ? {} : { JURISDICTION: jurisdiction },
  });
