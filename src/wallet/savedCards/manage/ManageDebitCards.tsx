import { Fragment } from "react";
import { InfoFilledIcon } from "../../../design/icons/infoIcons";
import { WhenLoaded } from "../../../design/loading/WhenLoaded";
import { Banner } from "../../../design/primitives/Banner";
import { Box } from "../../../design/primitives/Box";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { LoadingScreen } from "../../../design/screen/Screen";
import { ScrollableScreen } from "../../../design/screen/ScrollableScreen";
import { useTranslation } from "../../../foundation/texts/texts";
import { usePageWallet } from "../../../session/wallet/usePageWallet";
import { useMakeWalletActive } from "../../../session/wallet/useWalletBalances";
import { ContactSupport } from "../../failures/ContactSupport";
import { type SavedCard, useRemovableCards } from "../../methods/methodQueries";
import { useIsCardRemovable, useProcessCardRemoval } from "../useProcessCardRemoval";
import { ExpiredCardItem, NonInteractableCardItem, RemovableCardItem } from "./cardRows";

function ManageDebitCardItemList({ cards }: { cards: SavedCard[] }) {
  const { t } = useTranslation("manage_cards");
  const isCardRemovable = useIsCardRemovable();
  const valid = cards.filter(({ is_expired }) => !is_expired);
  const expired = cards.filter(({ is_expired }) => is_expired);
  const renderCard = (card: SavedCard) => {
    if (card.is_expired) return <ExpiredCardItem card={card} />;
    return isCardRemovable(card) ? <RemovableCardItem card={card} /> : <NonInteractableCardItem card={card} />;
  };
  return (
    <>
      {cards.length === 0 ? (
        <Banner
          leftIcon={<InfoFilledIcon />}
          message={t("debit_card_removal_info")}
          borderWidth={1}
          borderColor="gray5"
        />
      ) : null}
      {[...valid, ...expired].map((card, index) => (
        <Fragment key={card.payment_type_id}>
          {index > 0 ? <LineSeparator /> : null}
          {renderCard(card)}
        </Fragment>
      ))}
      {cards.some(isCardRemovable) ? null : (
        <Box marginTop="s24">
          <ContactSupport />
        </Box>
      )}
    </>
  );
}

export default function ManageDebitCards() {
  const { t } = useTranslation("manage_cards");
  const wallet = usePageWallet();
  useMakeWalletActive(wallet);
  // Despite its name, this also reads the cards that the user can't remove.
  const query = useRemovableCards(wallet);
  const { isProcessingCardRemoval } = useProcessCardRemoval();
  if (isProcessingCardRemoval) return <LoadingScreen />;
  return (
    <ScrollableScreen screenNavBarProps={{ title: t("manage_cards") }}>
      <WhenLoaded query={query}>{(cards) => <ManageDebitCardItemList cards={cards} />}</WhenLoaded>
    </ScrollableScreen>
  );
}
