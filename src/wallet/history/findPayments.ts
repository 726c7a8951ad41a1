import { toCents } from "../../foundation/money/money";
import type { FoundTransaction } from "../../foundation/money/types";
import { ageAt } from "../../foundation/rest/responseDate";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { without3ds } from "../methods/paymentMethodTypes";
import { getNewestPayments, type TransactionActivityRow } from "./transactionActivity";

type PaymentToFind = {
  wallet: PaymentWallet;
  action: "deposit" | "withdrawal";
  /** In dollars. */
  amount: number;
  type: string;
  cc_last4?: string;
};

/**
 * For `moveMoney`, in ms: after this time, the same amount is a new payment, even if the user hasn't seen the first
 * outcome.
 */
export const DEDUPLICATION_WINDOW = 12 * 60 * 60 * 1000;

/** Returns the newest payments that match the one searched for. Details that a row lacks count as equal. */
export async function findPayments({ action, amount, type, cc_last4, wallet }: PaymentToFind) {
  const response = await getNewestPayments(wallet, action);
  const isMatch = (row: TransactionActivityRow) =>
    Math.abs(toCents(row.amount)) === toCents(amount) &&
    (!row.payment_method || without3ds(row.payment_method) === without3ds(type)) &&
    (!row.cc_last4 || !cc_last4 || row.cc_last4 === cc_last4);
  return response.data.transactions.data
    .filter(isMatch)
    .map(
      (row): FoundTransaction<TransactionActivityRow> => ({ transaction: row, age: ageAt(response, row.created_at) }),
    );
}
