import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { useTranslation } from "../../../foundation/texts/texts";
import { DepositButton } from "../../../wallet/deposit/DepositButton";

/** Leads to a deposit in place of an entry that costs more than there is. */
export function BalanceErrorFooter() {
  const { t } = useTranslation("betslip_pickem");
  return (
    <Box paddingVertical="s16" gap="s12">
      <Text variant="bodySmall" color="red" textAlign="center" role="alert">
        {t("entry_amount_exceeds_balance")}
      </Text>
      <DepositButton buttonHierarchy="secondary" customLabel={t("deposit_to_place_entry")} />
    </Box>
  );
}
