import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { InfoFilledLightIcon } from "../../../design/icons/infoIcons";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { LoadingScreen } from "../../../design/screen/Screen";
import { ScrollableScreen } from "../../../design/screen/ScrollableScreen";
import { designSystem, withOpacity } from "../../../design/tokens/designSystem";
import { useTranslation } from "../../../foundation/texts/texts";
import { popToScreen } from "../../../frame/navigation/replaceScreen";
import type { Routes } from "../../../frame/navigation/routes";
import type { SavedCard } from "../../methods/methodQueries";
import { PaymentLogo } from "../../methods/PaymentLogo";
import { useConfirmRemoval, useIsCardRemovable, useProcessCardRemoval } from "../useProcessCardRemoval";

const { red } = designSystem.colors;

const brands: Record<string, string | undefined> = { VI: "VISA", MC: "MASTERCARD" };

function ManageDebitCardContent({ card }: { card: SavedCard }) {
  const { t } = useTranslation("manage_cards");
  const navigation = useNavigation();
  const isCardRemovable = useIsCardRemovable();
  const confirmRemoval = useConfirmRemoval();
  const update = () => navigation.navigate("ManageDebitCardExpiryUpdate", { selectedMethod: card });
  return (
    <ScrollableScreen
      screenProps={{ edges: ["top", "bottom"] }}
      footer={
        <Box gap="s8" padding="s16">
          <Button size="l" hierarchy="primary" label={t("update_card")} onPress={update} />
          {isCardRemovable(card) ? (
            <Button size="l" hierarchy="tertiary" label={t("remove_card")} onPress={() => confirmRemoval(card)} />
          ) : null}
        </Box>
      }
    >
      <Row alignItems="center" paddingVertical="s16">
        <PaymentLogo source={card.payment_logos} />
        <Text role="heading" variant="headlineMedium">
          {brands[card.card_brand]}
        </Text>
      </Row>
      <Banner
        leftIcon={<InfoFilledLightIcon color={red} />}
        message={t("expired_card_details_banner")}
        style={{ backgroundColor: withOpacity(red, 0.1) }}
      />
      <Text variant="bodySmall" color="gray2" marginTop="s24">
        {t("card_number")}
      </Text>
      <Text variant="bodyMedium">{`•••• ${card.last4_digits}`}</Text>
    </ScrollableScreen>
  );
}

/**
 * An expired card, which can be renewed or removed. A link can't pass a card, so it opens the list of cards instead.
 */
export default function ManageExpiredDebitCardDetail() {
  const navigation = useNavigation();
  const card = useRoute<RouteProp<Routes, "ManageExpiredDebitCardDetail">>().params?.selectedMethod;
  const { isProcessingCardRemoval } = useProcessCardRemoval();
  useEffect(() => {
    if (!card) popToScreen(navigation, "ManageDebitCards");
  }, [card, navigation]);
  return card && !isProcessingCardRemoval ? <ManageDebitCardContent card={card} /> : <LoadingScreen />;
}
