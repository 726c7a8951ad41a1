import { flag, listOf, mapOf, number, optional, orNull, record, type Shaped, text } from "../foundation/rest/shape";

const DepositOptionSchema = record({
  iframe: flag,
  logos: listOf(text),
  /** Best first. */
  payment_logos: optional(listOf(text)),
  /** The least amount that the method takes, in dollars. */
  min: number,
  max: number,
  methods: optional(
    mapOf(record({ name: text, logos: listOf(text), countries: optional(listOf(text)), position: number })),
  ),
  name: text,
  order: number,
  supplier: text,
  /** One of `PaymentMethodTypes`, or one that this app doesn't know. */
  type: text,
  value: text,
  /** The provider's account that is paid into. */
  accountId: text,
});

const SavedMethodSchema = record({
  /** One of `PaymentMethodTypes`, or one that this app doesn't know. */
  type: text,
  payment_method: text,
  email: optional(text),
  venmo_id: optional(text),
  name: optional(text),
  /** A card's brand code; of a bank account its name. */
  cc_type: optional(text),
  cc_last4: optional(text),
  logos: optional(listOf(text)),
  /** Best first. */
  payment_logos: optional(listOf(text)),
  /** Names the saved method in a deposit. */
  payment_type_id: optional(text),
  is_expired: optional(orNull(flag)),
});

export const DepositOptionsSchema = record({
  data: listOf(DepositOptionSchema),
  preferred_payments: listOf(SavedMethodSchema),
});

/** What the user may pay with. */
export type DepositOption = Shaped<typeof DepositOptionSchema>;

/** What the user has paid with before. */
export type SavedMethod = Shaped<typeof SavedMethodSchema>;

export type DepositOptions = Shaped<typeof DepositOptionsSchema>;
