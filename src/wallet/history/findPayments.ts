import { toCents } from "../../foundation/money/money";
import type { Found } from "../../foundation/money/types";
import { ageAt } from "../../foundation/rest/answeredAt";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { withoutCheck } from "../methods/paymentMethodTypes";
import { getNewestPayments, type TransactionActivityRow } from "./transactionActivity";

type Payment = {
  wallet: PaymentWallet;
  action: "deposit" | "withdrawal";
  /** In dollars. */
  amount: number;
  type: string;
  cc_last4?: string;
};

/** For `moveMoney`: who pays the same amount half a day later pays once more, whether or not the first end was told. */
export const PAYMENT_REPEATED_AFTER = 12 * 60 * 60 * 1000;

/** The newest payments that may be this one, for `moveMoney`. What a row doesn't tell speaks for it. */
export async function findPayments({ action, amount, type, cc_last4, wallet }: Payment) {
  const answer = await getNewestPayments(wallet, action);
  const isLike = (row: TransactionActivityRow) =>
    Math.abs(toCents(row.amount)) === toCents(amount) &&
    (!row.payment_method || withoutCheck(row.payment_method) === withoutCheck(type)) &&
    (!row.cc_last4 || !cc_last4 || row.cc_last4 === cc_last4);
  return answer.data.transactions.data
    .filter(isLike)
    .map((row): Found<TransactionActivityRow> => ({ effect: row, age: ageAt(answer, row.created_at) }));
}
