import { flag, listOf, number, optional, record, type Shaped, text } from "../foundation/rest/shape";

const RemovableCardSchema = record({
  payment_type_id: text,
  /** The service allows its removal without support. */
  is_removable: flag,
  is_expired: flag,
  card_brand: text,
  last4_digits: text,
  logo_image_url: text,
  /** Best first. */
  payment_logos: optional(listOf(text)),
  /** What must still go back to this card, in dollars. */
  closed_loop_remain: number,
});

export const RemovableCardsResponseSchema = record({ data: listOf(RemovableCardSchema) });

/** A saved debit card. */
export type RemovableCard = Shaped<typeof RemovableCardSchema>;
