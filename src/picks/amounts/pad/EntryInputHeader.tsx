import { useNavigation } from "@react-navigation/native";
import { CloseIcon } from "../../../design/icons/CloseIcon";
import { InfoOutlineIcon } from "../../../design/icons/infoIcons";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { useTranslation } from "../../../foundation/texts/texts";
import { useAmountValidation } from "../amountValidation";
import type { ChosenGameMode } from "../chosenGameMode";

type Props = ChosenGameMode & {
  /** Closes the sheet around the pad. Absent where the pad is a screen. */
  navigateBackWithModalTransition?: () => void;
};

export function EntryInputHeader({ gameMode, gameType, navigateBackWithModalTransition }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const navigation = useNavigation();
  const { showInfoSheet } = useAlerts();
  const { maxAllowedEntryAmount } = useAmountValidation(gameMode).getMaxAmounts("USD");
  const mode = gameType === "P2P" ? "perfect_group" : gameMode === "DYNAMIC" ? "dynamic" : "perfect";

  const maxAmountText =
    maxAllowedEntryAmount > 0 && Number.isFinite(maxAllowedEntryAmount)
      ? `${t("max_entry_amount")}: ${toLocaleCurrency(maxAllowedEntryAmount, /* dropZeroCents */ false)}`
      : " "; // keeps the line's height

  const explain = () =>
    showInfoSheet({
      title: t("max_entry_amount"),
      description: t("max_entry_amount_description"),
      buttonLabel: t("common:dismiss"),
    });
  return (
    <Row
      justifyContent="space-between"
      alignItems="center"
      paddingHorizontal="s16"
      paddingVertical="s8"
      style={common.narrow}
    >
      <Touchable
        role="button"
        aria-label={t("common:close")}
        hitSlop={20}
        onPress={navigateBackWithModalTransition ?? navigation.goBack}
      >
        <CloseIcon />
      </Touchable>
      <Box alignItems="center" flexShrink={1}>
        <Text role="heading" variant="titleLarge">{`${t(mode)} Play`}</Text>
        <Text variant="bodySmall" color="gray2">
          {maxAmountText}
        </Text>
      </Box>
      <Touchable role="button" aria-label={t("max_entry_amount")} hitSlop={20} onPress={explain}>
        <InfoOutlineIcon color={designSystem.colors.white} />
      </Touchable>
    </Row>
  );
}
