import { findPaymentMethod, paymentMethods } from "../../methods/paymentMethods";
import type { WithdrawalMethod } from "../withdrawalMethods";

/** `cc_type` is a card's brand code, or the name of a bank account. What this build doesn't know counts as a card. */
export const getWithdrawalMethodName = (type: string, cc_type = "") =>
  (findPaymentMethod(type) ?? paymentMethods.paysafe).withdrawal.name(cc_type);

/** What kind of method it is, and which one: "Debit card (•••• 1234)". */
export const describeMethod = ({ type, cc_last4, venmo_id }: WithdrawalMethod) =>
  [findPaymentMethod(type)?.withdrawal.kind?.(), cc_last4 && `(•••• ${cc_last4})`, venmo_id && `(${venmo_id})`]
    .filter(Boolean)
    .join(" ");
