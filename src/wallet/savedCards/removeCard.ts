import { logger } from "../../foundation/logging/logger";
import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvaneWallet } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import { unread } from "../../foundation/rest/shape";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { isCardSaved, type RemovableCard, removableCardsQuery } from "./removableCards";

const DELETE_DEBIT_CARD_LOG_TAG = "[delete-debit-card]: ";

export type Removal =
  | { is: "removed"; card: RemovableCard }
  /** The service said no. */
  | { is: "refused"; card: RemovableCard }
  /** The card may be tried again. */
  | { is: "failed"; card: RemovableCard }
  /** There is no such card, or nobody can tell. */
  | { is: "unfound" };

type Wanted = { paymentTypeId: string | null; wallet?: PaymentWallet };

async function findCard({ paymentTypeId, wallet }: Wanted) {
  const cards = wallet && (await queryClient.fetchQuery(removableCardsQuery(wallet)));
  return cards?.find((card) => card.payment_type_id === paymentTypeId);
}

/** Removes a saved card. After a lost answer the list tells whether it is gone. */
export async function removeCard(wanted: Wanted): Promise<Removal> {
  const card = await findCard(wanted).catch(() => undefined);
  if (!card) return { is: "unfound" };
  try {
    await morvaneWallet(card.wallet).delete(path`/auth/wallet/cards/${card.payment_type_id}`, unread);
    return { is: "removed", card };
  } catch (error) {
    logger.error(DELETE_DEBIT_CARD_LOG_TAG, "Error removing debit card", error);
    if (isRefusal(error)) return { is: "refused", card };
    const isLeft = await isCardSaved(card).catch(() => true);
    return { is: isLeft ? "failed" : "removed", card };
  }
}
