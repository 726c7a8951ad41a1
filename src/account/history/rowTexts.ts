import { PaymentMethodTypes } from "../../wallet/paymentMethods";
import { type TransactionActivityRow, TransactionTypes } from "../../wallet/transactionActivity";

const { Paysafe, PaysafeMazooma, PaysafePaypal, PaysafeVenmo, Trustly } = PaymentMethodTypes;

const reasons: Record<string, string | undefined> = {
  account_already_used: "Paypal linked to another user",
  wrong_account: "Cannot add multiple paypal accts",
};

const ending = (digits?: string | null) => (digits ? ` ending in ${digits}` : "");

/** Where the money came from or went to, outside the app. */
const parties: Record<string, ((row: TransactionActivityRow) => string) | undefined> = {
  [Paysafe]: ({ cc_last4 }) => `debit card${ending(cc_last4)}`,
  [PaysafeMazooma]: ({ cc_last4 }) => `account${ending(cc_last4)}`,
  [PaysafeVenmo]: ({ venmo_id }) => (venmo_id ? `Venmo for ${venmo_id}` : "Venmo"),
  [Trustly]: ({ cc_last4 }) => `bank account ${cc_last4 ?? ""} via Trustly`,
  [PaysafePaypal]: ({ cc_last4, email }) => (cc_last4 ? `Card${ending(cc_last4)}` : email || "Paypal"),
};

/** What the user may want to know about a movement besides its kind. */
export function getSubText(row: TransactionActivityRow) {
  const reason = reasons[row.failed_reason ?? ""];
  const party = parties[row.payment_method ?? ""]?.(row);
  if (reason || !party) return reason ?? "";
  const isPaypal = row.payment_method === PaysafePaypal;
  if (isPaypal ? row.amount >= 0 : row.action === TransactionTypes.DEPOSIT) return `From ${party} to Kivo`;
  return isPaypal || row.action === TransactionTypes.WITHDRAWAL ? `To ${party} from Kivo` : "";
}
