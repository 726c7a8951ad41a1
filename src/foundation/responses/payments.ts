import {
  anything,
  flag,
  id,
  listOf,
  listOfValid,
  mapOf,
  numeric,
  optional,
  orNull,
  record,
  rejectIfAllInvalid,
  text,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";

/** GET /promo-codes */
export const PromoCodesSchema = record({
  data: listOfValid(
    record({
      promo_code_name: text,
      promo_code_description: withDefault(text, ""),
      /** "FANTASY", "SPORTSBOOK" or "BOTH". */
      wallet_group: text,
    }),
  ),
});

/** URLs, the best first. */
const payment_logos = undefinedIfInvalid(listOfValid(text));

/** GET /auth/wallet/deposit/options */
export const DepositOptionsSchema = record({
  data: listOfValid(
    record({
      /** One of `PaymentMethodTypes`, or an unknown value. */
      type: text,
      name: withDefault(text, ""),
      payment_logos,
      /** The minimum deposit, in dollars. */
      min: withDefault(numeric, 0),
      /** The provider's account that receives the payment. Only cards and Venmo need it. */
      accountId: withDefault(id, ""),
    }),
  ),
  preferred_payments: withDefault(
    listOfValid(
      record({
        /** One of `PaymentMethodTypes`, or an unknown value. */
        type: text,
        email: undefinedIfInvalid(text),
        venmo_id: undefinedIfInvalid(text),
        /** A card's brand code, or a bank account's name. */
        cc_type: undefinedIfInvalid(text),
        cc_last4: undefinedIfInvalid(text),
        payment_logos,
        /** Identifies the saved method in a deposit request. */
        payment_type_id: undefinedIfInvalid(id),
        is_expired: undefinedIfInvalid(flag),
      }),
    ),
    [],
  ),
});

/** GET /auth/wallet/deposit/fraud-risk */
export const FraudRiskSchema = record({ data: record({ should_trigger_3ds: flag }) });

/** POST /auth/wallet/deposit */
export const DepositSchema = record({
  data: record({
    payment_url: undefinedIfInvalid(text),
    status: undefinedIfInvalid(text),
    extra: undefinedIfInvalid(record({ user_wallet_id: id })),
  }),
});

/** POST /auth/wallet/reject-deposit */
export const RejectedDepositSchema = record({ success: flag });

/** GET /auth/wallet/withdrawal/methods */
export const WithdrawalMethodsSchema = record({
  data: rejectIfAllInvalid(
    listOfValid(
      record({
        /** One of `PaymentMethodTypes`, or an unknown value. */
        type: text,
        /** Identifies the method, also in a withdrawal request. */
        payment_type_id: id,
        /** A card's brand code, or a bank account's name. */
        cc_type: undefinedIfInvalid(text),
        cc_last4: undefinedIfInvalid(text),
        venmo_id: undefinedIfInvalid(text),
        payment_logos,
        is_expired: undefinedIfInvalid(flag),
        /** The amount that must still be withdrawn to this method, in dollars. */
        closed_loop_remain: withDefault(numeric, 0),
        /** Whether nothing more must be withdrawn to this method. */
        closed_loop_completed: undefinedIfInvalid(flag),
      }),
    ),
  ),
});

/** POST /auth/wallet/withdraw. A rejection may come with a success status. */
export const WithdrawalSchema = orNull(
  record({
    message: undefinedIfInvalid(text),
    errors: optional(orNull(mapOf(anything))),
    error_codes: optional(orNull(listOf(text))),
  }),
);

/** GET /auth/wallet/removable-cards */
export const CardsSchema = record({
  data: rejectIfAllInvalid(
    listOfValid(
      record({
        payment_type_id: id,
        /** Whether the user can remove the card without support. */
        is_removable: flag,
        is_expired: withDefault(flag, false),
        card_brand: withDefault(text, ""),
        last4_digits: withDefault(text, ""),
        payment_logos,
        /** The amount that must still be withdrawn to this card, in dollars. */
        closed_loop_remain: numeric,
      }),
    ),
  ),
});

/**
 * GET /auth/wallet/removable-cards, to check what has become of a card. A single invalid card makes the response invalid,
 * because it may be the one that is looked for.
 */
export const StrictCardsSchema = record({
  data: listOf(record({ payment_type_id: id, is_expired: undefinedIfInvalid(flag) })),
});
