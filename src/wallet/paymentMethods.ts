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

const { PaysafePaypal, PaysafeMazooma, Paysafe, Paysafe3ds, PaysafePayByBank, PaysafeVenmo, Trustly } =
  PaymentMethodTypes;

/** How deposit methods are listed. */
export const paymentMethodOrder: readonly string[] = [
  Paysafe,
  Paysafe3ds,
  PaysafePayByBank,
  PaysafePaypal,
  PaysafeMazooma,
  PaysafeVenmo,
  Trustly,
];

export const PAYMENT_METHOD_NAME: Partial<Record<PaymentMethodTypes, string>> = {
  [PaysafeVenmo]: "Venmo",
  [PaysafePaypal]: "PayPal",
  [PaysafeMazooma]: "Plaid",
  [Paysafe]: "Debit card",
  [Paysafe3ds]: "Debit card",
  [PaysafePayByBank]: "Pay By Bank",
};

/** What stands on a card, by the code of its brand. */
export const ccTypeMap: Record<string, string | undefined> = { VI: "VISA", MC: "Mastercard" };
