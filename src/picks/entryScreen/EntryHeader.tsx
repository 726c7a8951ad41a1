import { SmallChevronDownIcon } from "../../design/icons/chevronIcons";
import { Box, Row, TouchableBox } from "../../design/primitives/Box";
import { StatusBadge } from "../../design/primitives/StatusBadge";
import { Text } from "../../design/primitives/Text";
import { Separator } from "../../design/screen/LineSeparator";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { describeEntry } from "../entries/describeEntry";
import type { ListedEntry } from "../entries/entryFigures";
import { getEntryAmountText } from "../entries/entryStatus";
import { EntryWarning } from "./EntryWarning";

type Props = {
  entry: ListedEntry;
  /** Shows what Dynamic play pays for fewer right picks. */
  openPayoutSheet: () => void;
};

type ColumnProps = { label: string; amount: string; isWon?: boolean };

const Column = ({ label, amount, isWon = false }: ColumnProps) => (
  <Box flex={1} alignItems="center">
    <Text variant="bodySmall" textAlign="center" color={isWon ? "green1" : "gray2"}>
      {label}
    </Text>
    <Text variant="titleMedium" color={isWon ? "green1" : "white"}>
      {amount}
    </Text>
  </Box>
);

/** How an entry stands as a whole. What lists know of it is enough. */
export function EntryHeader({ entry, openPayoutSheet }: Props) {
  const { t } = useTranslation("bets");
  const { title, badge, amount, isWon, multiplier, ...warning } = describeEntry(entry);
  return (
    <Box alignItems="center" paddingVertical="s16" gap="s16">
      <Box alignItems="center" gap="s4">
        <Text role="heading" variant="headlineLarge" fontWeight="700" numberOfLines={1}>
          {`${entry.picks?.length ?? 0}-${t("pick_lineup")}`}
        </Text>
        {entry.gameMode === "DYNAMIC" ? (
          <TouchableBox
            role="button"
            hitSlop={20}
            onPress={openPayoutSheet}
            flexDirection="row"
            alignItems="center"
            gap="s4"
          >
            <Text variant="titleLarge">{multiplier}</Text>
            <SmallChevronDownIcon />
          </TouchableBox>
        ) : (
          <Text variant="titleLarge">{multiplier}</Text>
        )}
      </Box>
      <Row alignItems="center" width="100%">
        <Column label={title} amount={toLocaleCurrency(entry.amount)} />
        <Separator light vertical height={18} />
        <Box flex={1} alignItems="center">
          <StatusBadge type="pickem" status={badge} />
        </Box>
        <Separator light vertical height={18} />
        <Column label={t(getEntryAmountText(badge))} amount={amount} isWon={isWon} />
      </Row>
      <EntryWarning entry={entry} {...warning} />
    </Box>
  );
}
