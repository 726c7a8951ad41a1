import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { ChevronRightIcon } from "../../../design/icons/chevronIcons";
import { InfoOutlineIcon } from "../../../design/icons/infoIcons";
import { TrashIcon } from "../../../design/icons/TrashIcon";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { common } from "../../../design/tokens/common";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { useTranslation } from "../../../foundation/texts/texts";
import type { SavedCard } from "../../methods/methodQueries";
import { PaymentLogo } from "../../methods/PaymentLogo";
import { ExpiredCardTag } from "../../methods/PaymentMethodContent";
import { ccTypeMap } from "../../methods/paymentMethodTypes";
import { useConfirmRemoval } from "../useProcessCardRemoval";

type Props = { card: SavedCard };

const DISABLED_OPACITY = 0.5;

const getTestId = ({ payment_type_id }: SavedCard) => `debit-card-${payment_type_id}`;

function BaseCardInfo({ card, isInteractable = true }: Props & { isInteractable?: boolean }) {
  const { t } = useTranslation("manage_cards");
  const brand = ccTypeMap[card.card_brand];
  return (
    <Row flex={1} alignItems="center" opacity={isInteractable ? 1 : DISABLED_OPACITY}>
      <PaymentLogo source={card.payment_logos} />
      <Box flex={1}>
        <Text variant="bodyMedium">{`${brand ? `${brand} ` : ""}•••• ${card.last4_digits}`}</Text>
        <Text variant="bodySmall" color="gray2">
          {t("required_distribution", { close_loop_remain: toLocaleCurrency(card.closed_loop_remain) })}
        </Text>
      </Box>
    </Row>
  );
}

export function ExpiredCardItem({ card }: Props) {
  const navigation = useNavigation();
  const open = () => navigation.navigate("ManageExpiredDebitCardDetail", { selectedMethod: card });
  return (
    <Touchable role="button" testID={getTestId(card)} style={styles.row} onPress={open}>
      <BaseCardInfo card={card} />
      <ExpiredCardTag />
      <ChevronRightIcon />
    </Touchable>
  );
}

export function RemovableCardItem({ card }: Props) {
  const confirmRemoval = useConfirmRemoval();
  return (
    <Touchable role="button" testID={getTestId(card)} style={styles.row} onPress={() => confirmRemoval(card)}>
      <BaseCardInfo card={card} />
      <TrashIcon width={24} height={24} />
    </Touchable>
  );
}

function InfoIconComponent() {
  const { t } = useTranslation("manage_cards");
  const { showInfoSheet } = useAlerts();
  const title = t("removing_a_debit_card");
  const explain = () =>
    showInfoSheet({ title, description: t("security_removable_cards_info"), buttonLabel: t("close") });
  return (
    <Touchable role="button" aria-label={title} hitSlop={12} onPress={explain}>
      <InfoOutlineIcon />
    </Touchable>
  );
}

/** A card that only support can remove. */
export const NonInteractableCardItem = ({ card }: Props) => (
  <View testID={getTestId(card)} style={styles.row}>
    <BaseCardInfo card={card} isInteractable={false} />
    <InfoIconComponent />
    <Box opacity={DISABLED_OPACITY}>
      <TrashIcon width={24} height={24} />
    </Box>
  </View>
);

const styles = StyleSheet.create({ row: { ...common.spaceBetweenRow, gap: 12, paddingVertical: 16 } });
