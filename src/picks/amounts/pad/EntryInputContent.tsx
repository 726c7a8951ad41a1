import { useNavigation } from "@react-navigation/native";
import type { RefObject } from "react";
import { useFittingSize } from "../../../design/inputs/LargeAmount";
import { Box, Row } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { isSmallScreen } from "../../../design/screen/windowSize";
import type { SheetHandle } from "../../../design/sheets/types";
import { Path, Svg } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { useTranslation } from "../../../foundation/texts/texts";
import type { ChosenGameMode } from "../chosenGameMode";
import { useQuickAmounts, useQuickAmountsSheetFeatureFlag } from "../quickAmounts";

type Winnings = { toWin: number; multiplier?: number | null };

/** Shows "Wins $15.00 (3x)", or "Wins 3x" while the winnings are unknown. */
function WinningDescription({
  gameMode,
  gameType,
  entryAmount,
  toWin,
  multiplier,
}: ChosenGameMode & Winnings & { entryAmount: number }) {
  const { t } = useTranslation("betslip_pickem");
  const label = gameType === "P2P" || gameMode === "DYNAMIC" ? t("wins_up_to") : t("bets:wins");
  const winnings = entryAmount > 0 && toWin > 0 ? toLocaleCurrency(toWin, /* dropZeroCents */ false) : "";
  let multiplierText = multiplier ? `${multiplier}x` : "";
  if (winnings && multiplierText) multiplierText = `(${multiplierText})`;
  return (
    <Text variant="bodyMedium" color="gray2">
      {[label, winnings, multiplierText].filter(Boolean).join(" ")}
    </Text>
  );
}

const LARGEST_FONT = isSmallScreen ? 52 : 92;

export const IconPencil = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M4 20l1-4.5L16.2 4.3a1.8 1.8 0 0 1 2.5 0l1 1a1.8 1.8 0 0 1 0 2.5L8.5 19L4 20zM14 6.5l3.5 3.5"
      fill="none"
      stroke={designSystem.colors.white}
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
  </Svg>
);

type QuickAmountButtonsProps = {
  /** The highest amount that can be played now. */
  maxAmount: number;
  onChoose: (amount: number) => void;
};

/** The quick amounts, for jurisdictions that don't show them in a sheet. */
export function QuickAmountButtons({ maxAmount, onChoose }: QuickAmountButtonsProps) {
  const { t } = useTranslation("betslip_pickem");
  const navigation = useNavigation();
  const amounts = useQuickAmounts();
  return (
    <Row justifyContent="center" gap="s8" marginTop="s12">
      {amounts.map(({ id, value }) => (
        <Button key={id} shape="pill" size="s" label={toLocaleCurrency(value)} onPress={() => onChoose(value)} />
      ))}
      <Button shape="pill" size="s" label="Max" onPress={() => onChoose(maxAmount)} />
      <Button
        shape="pill"
        size="s"
        hierarchy="tertiary"
        label={<IconPencil />}
        aria-label={t("quick_amounts_edit_amounts")}
        onPress={() => navigation.navigate("EditQuickAmounts")}
      />
    </Row>
  );
}

type Props = ChosenGameMode &
  Winnings & {
    entryAmount: number;
    displayValue: string;
    dynamicPayoutSheet: RefObject<SheetHandle | null>;
    maxAffordableAmount: number;
    setInputValue: (text: string) => void;
  };

export function EntryInputContent({
  displayValue,
  dynamicPayoutSheet,
  maxAffordableAmount,
  setInputValue,
  ...winningProps
}: Props) {
  const { t } = useTranslation("bets");
  const hasSheet = useQuickAmountsSheetFeatureFlag();
  const size = useFittingSize(displayValue, LARGEST_FONT);
  return (
    <Box flex={1} alignItems="center" justifyContent="center">
      <Row aria-live="polite">
        <Text variant="headlineLarge" marginTop="s8">
          $
        </Text>
        <Text variant="displayLarge" numberOfLines={1} {...size} testID="entryAmount">
          {displayValue}
        </Text>
      </Row>
      <WinningDescription {...winningProps} />
      {winningProps.gameMode === "DYNAMIC" ? (
        <Touchable role="button" hitSlop={8} onPress={() => dynamicPayoutSheet.current?.present()}>
          <Text variant="titleSmall" color="purple1">
            {t("see_payout_breakdown")}
          </Text>
        </Touchable>
      ) : null}
      {hasSheet ? null : (
        <QuickAmountButtons maxAmount={maxAffordableAmount} onChoose={(amount) => setInputValue(String(amount))} />
      )}
    </Box>
  );
}
