import { Fragment } from "react";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";

type Props = { placedEntryAmount: number; creditedBack: number };

/** Tells that a group took only a part of the amount. */
export function P2pMaxEntryAmountExceeded({ placedEntryAmount, creditedBack }: Props) {
  const { t } = useTranslation("p2p");
  const rows = [
    { label: t("placed_entry_amount"), amount: placedEntryAmount },
    { label: t("credited_back"), amount: creditedBack },
  ];
  return (
    <Box>
      <Text variant="bodyMedium" color="gray2" textAlign="center" marginBottom="s16">
        {t("max_entry_amount_exceeded_description", { placedEntryAmount, creditedBack })}
      </Text>
      {rows.map(({ label, amount }) => (
        <Fragment key={label}>
          <Row justifyContent="space-between" paddingVertical="s12">
            <Text variant="bodyMedium">{label}</Text>
            <Text variant="bodyMedium">{toLocaleCurrency(amount)}</Text>
          </Row>
          <LineSeparator />
        </Fragment>
      ))}
    </Box>
  );
}
