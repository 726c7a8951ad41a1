import { useQuery } from "@tanstack/react-query";
import { logger } from "../foundation/logging/logger";
import { path } from "../foundation/rest/fields";
import { morvaneWallet } from "../foundation/rest/morvane";
import { flag, listOf, number, optional, record, type Shaped, text } from "../foundation/rest/shape";
import { useActiveWalletStore } from "../session/wallet/activeWallet";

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

const RemovableCardsResponseSchema = record({ data: listOf(RemovableCardSchema) });

/** A saved debit card. */
export type RemovableCard = Shaped<typeof RemovableCardSchema>;

export const removableCardKeys = { all: ["removable-debit-cards"], delete: ["delete-debit-card"] };

const REMOVABLE_DEBIT_CARDS_LOG_TAG = "[removable-debit-cards]: ";

async function fetchRemovableCards() {
  try {
    return RemovableCardsResponseSchema(await morvaneWallet.get(path`/auth/wallet/removable-cards`)).data;
  } catch (error) {
    logger.warn(REMOVABLE_DEBIT_CARDS_LOG_TAG, "Error fetching removable cards", error);
    throw error;
  }
}

/** The cards saved in the wallet of a jurisdiction. */
export const removableCardsQuery = (jurisdiction: string) => ({
  queryKey: [...removableCardKeys.all, jurisdiction],
  queryFn: fetchRemovableCards,
});

export function useRemovableCards() {
  const jurisdiction = useActiveWalletStore((state) => state.jurisdiction);
  return useQuery({ ...removableCardsQuery(jurisdiction), enabled: jurisdiction !== "" });
}
