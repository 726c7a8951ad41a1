import { lightFormat } from "date-fns/lightFormat";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { PaymentMethodTypes } from "../../wallet/paymentMethods";
import { isFailedTransaction, TransactionTypes } from "../../wallet/transactionActivity";
import { getActionTranslation } from "../actionNames";
import type { TransactionDetailsRecord } from "./transactionDetails";

const { Paysafe, PaysafeMazooma, PaysafePaypal, PaysafePayByBank, PaysafeVenmo, Trustly } = PaymentMethodTypes;

const formatDateTime = (time: number) => `${lightFormat(time, "M/d/yy")} at ${lightFormat(time, "h:mm a")}`;

const formatBalance = (value?: number) => (value === undefined ? undefined : toLocaleCurrency(value));

const formatHeader = (amount: number) => `${amount > 0 ? "+" : ""}${amount.toFixed(2)}`;

const cardTypes: Record<string, string | undefined> = {
  [Paysafe]: "debit card",
  [PaysafeMazooma]: "account",
  [PaysafePaypal]: "PayPal",
  [PaysafePayByBank]: "bank",
  [PaysafeVenmo]: "Venmo",
  [Trustly]: "bank account via Trustly",
};

/** The method as one side of the movement. */
function formatCardDetails({ payment_method, cc_type, cc_last4, email, venmo_id }: TransactionDetailsRecord) {
  const brand = cc_type ? `${cc_type} ` : "";
  const digits = cc_last4 ? ` (•••• ${cc_last4})` : "";
  switch (payment_method) {
    case Paysafe:
    case PaysafeMazooma:
      return `${brand}${cardTypes[payment_method]}${digits}`;
    case Trustly:
      return `${brand}via Trustly${digits}`;
    case PaysafePaypal:
      return cc_last4 ? `Card ending in ${cc_last4}` : email || "Paypal";
    case PaysafeVenmo:
      return venmo_id ? `Venmo for ${venmo_id}` : "Venmo";
  }
}

type Sides = { subText: string; from?: string; to?: string };

/** What has moved, and between what. */
function formatSides(record: TransactionDetailsRecord): Sides {
  const { action, to: wallet, status, payment_method, cc_last4 } = record;
  const method = cardTypes[payment_method ?? ""];
  const outside = method && `${method}${cc_last4 ? ` ending in ${cc_last4}` : ""}`;
  const gift = (name: string): Sides =>
    status === "CREDIT"
      ? { subText: `${name} to ${wallet}`, to: wallet }
      : { subText: `${name} removed from ${wallet}`, from: wallet };
  switch (action) {
    case TransactionTypes.DEPOSIT:
      return {
        subText: outside ? `Deposit from ${outside} to ${wallet}` : `Deposit to ${wallet}`,
        from: formatCardDetails(record),
        to: wallet,
      };
    case TransactionTypes.WITHDRAWAL:
      return {
        subText: outside ? `Withdrawal to ${outside} from ${wallet}` : `Withdrawal from ${wallet}`,
        from: wallet,
        to: formatCardDetails(record),
      };
    case TransactionTypes.DEBIT:
      return { subText: `Debit from ${wallet}`, from: wallet };
    case TransactionTypes.CREDIT:
      return { subText: `Credit to ${wallet}`, to: wallet };
    case TransactionTypes.BONUS:
      return gift("Play-through cash");
    case TransactionTypes.FRE_BONUS:
      return gift("Kivo bucks");
    default:
      return { subText: getActionTranslation(action) };
  }
}

export type RequestStatusStep = { label: string; status: string; completedAt?: string };

/** The steps of the request so far. One that waits shows so only once the one before it is done. */
function formatTransactionRequestStatus({ status_events }: TransactionDetailsRecord): RequestStatusStep[] {
  let previous: string | undefined;
  return (["requested", "reviewed", "complete"] as const).flatMap((name) => {
    const event = status_events?.[name];
    if (!event) return [];
    const isDue = event.status !== "PENDING" || previous === "SUCCESS";
    previous = event.status;
    const completedAt =
      event.status === "SUCCESS" && event.completed_at ? formatDateTime(event.completed_at) : undefined;
    return [{ label: toTitleCase(name), status: isDue ? event.status : "NONE", completedAt }];
  });
}

/** What the screen says of a transaction. */
export function formatTransaction(record: TransactionDetailsRecord) {
  const { action, amount, status } = record;
  const isPayment = action === TransactionTypes.DEPOSIT || action === TransactionTypes.WITHDRAWAL;
  return {
    header: formatHeader(amount),
    isFailed: isFailedTransaction(status),
    requestStatus: formatTransactionRequestStatus(record),
    initiated: formatDateTime(record.initiated),
    beforeBalance: formatBalance(record.before_balance),
    afterBalance: formatBalance(record.after_balance),
    ...formatSides(record),
    ...(isPayment && {
      dailyDailyDepositLimitAfter: formatBalance(record.daily_deposit_limit_after),
      weeklyDepositLimitAfter: formatBalance(record.weekly_deposit_limit_after),
      monthlyDepositLimitAfter: formatBalance(record.monthly_deposit_limit_after),
    }),
    transactionId: record.transaction_id,
  };
}
export type FormattedTransaction = ReturnType<typeof formatTransaction>;
