import { InfoOutlineIcon } from "../../design/icons/infoIcons";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";

/** Marks an entry placed with promotional money. Pressing the tag explains what that means. */
export function KivoBucksPromoTag() {
  const { t } = useTranslation("bets");
  const { showInfoSheet } = useAlerts();
  const explain = () =>
    showInfoSheet({
      title: t("placed_with_kivo_bucks"),
      description: t("placed_with_kivo_bucks_description"),
      buttonLabel: t("common:dismiss"),
    });
  return (
    <TouchableBox
      role="button"
      hitSlop={8}
      onPress={explain}
      flexDirection="row"
      alignSelf="flex-start"
      alignItems="center"
      gap="s4"
      paddingHorizontal="s8"
      paddingVertical="s4"
      borderRadius="r6"
      backgroundColor="gray6"
    >
      <LogoMarkIcon width={12} height={12} fill={designSystem.colors.purple2} />
      <Text variant="bodySmall" color="gray2">
        {t("placed_with_kivo_bucks")}
      </Text>
      <InfoOutlineIcon width={12} height={12} />
    </TouchableBox>
  );
}
