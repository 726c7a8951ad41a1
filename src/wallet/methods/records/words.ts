import { t } from "../../../foundation/texts/texts";
import type { SavedMethod } from "../depositOptions";
import type { Payer } from "./PaymentMethod";

/** " (•••• 1234)" */
export const bracketed = (last4?: string | null) => (last4 ? ` (•••• ${last4})` : "");

/** " ending in 1234" */
export const ending = (last4?: string | null) => (last4 ? ` ending in ${last4}` : "");

/** "VISA debit card (•••• 1234)" */
export const sideOf =
  (kind: string) =>
  ({ cc_type, cc_last4 }: Payer) =>
    `${cc_type ? `${cc_type} ` : ""}${kind}${bracketed(cc_last4)}`;

/** A saved bank account. */
export const describeAccount = ({ cc_type, cc_last4 }: SavedMethod) => ({
  mainText: cc_type,
  subText: t("wallet:saved_account") + bracketed(cc_last4),
});
