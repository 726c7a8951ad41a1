import { t } from "../../foundation/texts/texts";
import { ccTypeMap, PAYMENT_METHOD_NAME, PaymentMethodTypes } from "../paymentMethods";
import type { WithdrawalMethod } from "../withdrawalMethods";

const { Paysafe, PaysafePaypal, PaysafeVenmo, PaysafeMazooma, PaysafePayByBank, Trustly } = PaymentMethodTypes;

const banks: string[] = [PaysafeMazooma, PaysafePayByBank, Trustly];

/** `cc_type` is a card's brand code, or the name of a bank account. */
export function getWithdrawalMethodName(type: string, cc_type = "") {
  if (type === PaysafePaypal || type === PaysafeVenmo) return PAYMENT_METHOD_NAME[type];
  return banks.includes(type) ? cc_type : (ccTypeMap[cc_type] ?? PAYMENT_METHOD_NAME[Paysafe]);
}

const paymentMethodLabels: Record<string, (() => string | undefined) | undefined> = {
  [PaysafePaypal]: () => t("wallet:complete_on_paypal", { paymentMethodName: "PayPal" }),
  [PaysafeMazooma]: () => t("wallet:saved_account"),
  [PaysafeVenmo]: () => PAYMENT_METHOD_NAME[PaysafeVenmo],
  [Paysafe]: () => PAYMENT_METHOD_NAME[Paysafe],
};

/** What kind of method it is, and which one: "Debit card (•••• 1234)". */
export const describeMethod = ({ type, cc_last4, venmo_id }: WithdrawalMethod) =>
  [paymentMethodLabels[type]?.(), cc_last4 && `(•••• ${cc_last4})`, venmo_id && `(${venmo_id})`]
    .filter(Boolean)
    .join(" ");
