import { type TransactionActivityRow, TransactionTypes } from "../../wallet/history/transactionActivity";
import { findPaymentMethod } from "../../wallet/methods/paymentMethods";
import { PaymentMethodTypes } from "../../wallet/methods/paymentMethodTypes";

const reasons: Record<string, string | undefined> = {
  account_already_used: "Paypal linked to another user",
  wrong_account: "Cannot add multiple paypal accts",
};

/** What the user may want to know about a movement besides its kind. */
export function getSubText(row: TransactionActivityRow) {
  const reason = reasons[row.failed_reason ?? ""];
  const party = findPaymentMethod(row.payment_method)?.history?.party?.(row);
  if (reason || !party) return reason ?? "";
  const isPaypal = row.payment_method === PaymentMethodTypes.PaysafePaypal;
  if (isPaypal ? row.amount >= 0 : row.action === TransactionTypes.DEPOSIT) return `From ${party} to Kivo`;
  return isPaypal || row.action === TransactionTypes.WITHDRAWAL ? `To ${party} from Kivo` : "";
}
