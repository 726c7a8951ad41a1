/** A way to pay, as the account service names it. */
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
} as const;

export type PaymentMethodTypes = (typeof PaymentMethodTypes)[keyof typeof PaymentMethodTypes];
