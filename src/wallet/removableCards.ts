import { useQuery } from "@tanstack/react-query";
import { logger } from "../foundation/logging/logger";
import { path } from "../foundation/rest/fields";
import { morvaneWallet } from "../foundation/rest/morvane";
import {
  flag,
  ifReadable,
  listOf,
  listOfReadable,
  numeric,
  orElse,
  record,
  type Shaped,
  text,
} from "../foundation/rest/shape";
import { useActiveWalletStore } from "../session/wallet/activeWallet";

const RemovableCardSchema = record({
  payment_type_id: text,
  /** The service allows its removal without support. */
  is_removable: flag,
  is_expired: orElse(flag, false),
  card_brand: orElse(text, ""),
  last4_digits: orElse(text, ""),
  /** Best first. */
  payment_logos: ifReadable(listOfReadable(text)),
  /** What must still go back to this card, in dollars. */
  closed_loop_remain: numeric,
});

export const RemovableCardsResponseSchema = record({ data: listOfReadable(RemovableCardSchema) });

/** A saved debit card. */
export type RemovableCard = Shaped<typeof RemovableCardSchema>;

export const removableCardKeys = { all: ["removable-debit-cards"], delete: ["delete-debit-card"] };

const REMOVABLE_DEBIT_CARDS_LOG_TAG = "[removable-debit-cards]: ";

const address = path`/auth/wallet/removable-cards`;

async function fetchRemovableCards() {
  try {
    return (await morvaneWallet.get(address, RemovableCardsResponseSchema)).data;
  } catch (error) {
    logger.warn(REMOVABLE_DEBIT_CARDS_LOG_TAG, "Error fetching removable cards", error);
    throw error;
  }
}

const AllCardsSchema = record({ data: listOf(record({ payment_type_id: text })) });

/** Whether the service still holds a card. Fails where one can't be read: it may be this one. */
export const isCardSaved = async (id: string) =>
  (await morvaneWallet.get(address, AllCardsSchema)).data.some(({ payment_type_id }) => payment_type_id === id);

/** The cards saved in the wallet of a jurisdiction. */
export const removableCardsQuery = (jurisdiction: string) => ({
  queryKey: [...removableCardKeys.all, jurisdiction],
  queryFn: fetchRemovableCards,
});

export function useRemovableCards() {
  const jurisdiction = useActiveWalletStore((state) => state.jurisdiction);
  return useQuery({ ...removableCardsQuery(jurisdiction), enabled: jurisdiction !== "" });
}
