/** The ways to pay, as the account service names them, and in the order in which deposits list them. */
export const paymentMethodOrder = [
  "paysafe",
  "paysafe_3ds",
  "paysafe_pay_by_bank",
  "paysafe_paypal",
  "paysafe_mazooma",
  "paysafe_venmo",
  "trustly",
] as const;

export type PaymentMethodTypes = (typeof paymentMethodOrder)[number];

/** For code that is about one of them. What differs from one to the next stands in `paymentMethods`. */
export const PaymentMethodTypes = {
  PaysafePaypal: "paysafe_paypal",
  /** An instant bank transfer. */
  PaysafeMazooma: "paysafe_mazooma",
  /** A debit card. */
  Paysafe: "paysafe",
  /** A debit card with a 3-D Secure check. */
  Paysafe3ds: "paysafe_3ds",
  PaysafePayByBank: "paysafe_pay_by_bank",
  PaysafeVenmo: "paysafe_venmo",
  /** A bank account that the user was verified with. */
  Trustly: "trustly",
} as const satisfies Record<string, PaymentMethodTypes>;

/** Once a card is charged, nobody asks whether its bank has checked the payment. */
export const withoutCheck = (type: string) =>
  type === PaymentMethodTypes.Paysafe3ds ? PaymentMethodTypes.Paysafe : type;

/** What stands on a card, by the code of its brand. */
export const ccTypeMap: Record<string, string | undefined> = { VI: "VISA", MC: "Mastercard" };
