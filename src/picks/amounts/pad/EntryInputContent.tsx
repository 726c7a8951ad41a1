import type { RefObject } from "react";
import { useFittingSize } from "../../../design/inputs/useFittingSize";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { isSmallScreen } from "../../../design/screen/isSmallScreen";
import type { SheetHandle } from "../../../design/sheets/types";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";
import { useQuickAmountsSheetFeatureFlag } from "../quickAmounts";
import type { ChosenPlay } from "../useChosenPlay";
import { QuickAmountButtons } from "./QuickAmountButtons";

type Winnings = { toWin: number; multiplier?: number | null };

function WinningDescription({
  gameMode,
  gameType,
  entryAmount,
  toWin,
  multiplier,
}: ChosenPlay & Winnings & { entryAmount: number }) {
  const { t } = useTranslation("betslip_pickem");
  const label = gameType === "P2P" || gameMode === "DYNAMIC" ? t("wins_up_to") : t("bets:wins");
  const times = multiplier ? `${multiplier}x` : "";
  const winnings = entryAmount > 0 && toWin > 0 ? toLocaleCurrency(toWin, false) : "";
  return (
    <Text variant="bodyMedium" color="gray2">
      {[label, winnings, winnings && times ? `(${times})` : times].filter(Boolean).join(" ")}
    </Text>
  );
}

const largest = isSmallScreen ? 52 : 92;

type Props = ChosenPlay &
  Winnings & {
    entryAmount: number;
    displayValue: string;
    dynamicPayoutSheet: RefObject<SheetHandle | null>;
    maxPlayableAmount: number;
    setInputValue: (text: string) => void;
  };

export function EntryInputContent({
  displayValue,
  dynamicPayoutSheet,
  maxPlayableAmount,
  setInputValue,
  ...play
}: Props) {
  const { t } = useTranslation("bets");
  const hasSheet = useQuickAmountsSheetFeatureFlag();
  const size = useFittingSize(displayValue, largest);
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
      <WinningDescription {...play} />
      {play.gameMode === "DYNAMIC" ? (
        <Touchable role="button" hitSlop={8} onPress={() => dynamicPayoutSheet.current?.present()}>
          <Text variant="titleSmall" color="purple1">
            {t("see_payout_breakdown")}
          </Text>
        </Touchable>
      ) : null}
      {hasSheet ? null : (
        <QuickAmountButtons most={maxPlayableAmount} onChoose={(amount) => setInputValue(String(amount))} />
      )}
    </Box>
  );
}
