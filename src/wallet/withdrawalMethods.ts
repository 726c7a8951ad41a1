/** Where the user's money can be paid out to: what it was paid in with. */
export type WithdrawalMethod = {
  /** One of `PaymentMethodTypes`, or one that this app doesn't know. */
  type: string;
  /** Tells the methods apart, and names one in a withdrawal. */
  payment_type_id: string;
  /** A card's brand code; of a bank account its name. */
  cc_type?: string;
  cc_last4?: string;
  venmo_id?: string;
  payment_logos?: string[];
  is_expired?: boolean;
  /** What must still go back to this method, in dollars. */
  closed_loop_remain: number;
  /** Nothing more must go back to it. */
  closed_loop_completed?: boolean;
  name?: string;
};

/** The part of a withdrawal that goes to one method. */
export type WithdrawalShare = WithdrawalMethod & { amountToReturn: number };

/** What the service answers to a withdrawal. One that it refuses has a code. */
export type WithdrawalResult = { errors?: { error_code?: string }; error_codes?: string[] };

export const withdrawalMethodKeys = {
  all: ["withdrawal-methods"],
  byProduct: (product: string) => ["withdrawal-methods", product],
};
