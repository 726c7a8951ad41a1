/** The payment methods under the account service's names, in the order in which deposits list saved ones. */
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

/** For code about a single method. Everything that differs between methods is in `paymentMethods`. */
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
  /** The bank account that verified the user. */
  Trustly: "trustly",
} as const satisfies Record<string, PaymentMethodTypes>;

/** Returns the method without its 3-D Secure check, which doesn't matter once a card is charged. */
export const without3ds = (type: string) =>
  type === PaymentMethodTypes.Paysafe3ds ? PaymentMethodTypes.Paysafe : type;

/** The names that are printed on cards, by brand code. */
export const ccTypeMap: Record<string, string | undefined> = { VI: "VISA", MC: "Mastercard" };
