import { type PropsWithChildren, useMemo } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import type { TextVariant } from "../../design/tokens/theme";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { Odds } from "../markets/OddsText";
import { useOddsFormat } from "../markets/odds";
import { KivoBucksMark } from "./KivoBucksMark";

export type BetSummaryProps = {
  /** In dollars. */
  stake: number;
  isKivoBucks?: boolean;
  /** Decimal odds; absent or 0 shows nothing. */
  multiplier?: number;
  /** The odds that no longer hold. */
  strikeThroughMultiplier?: number;
  payout: { title?: string; text: string; color?: ColorName };
  /** Of a void bet: all is in that colour, and its stake struck through. */
  voidedColor?: ColorName;
  bodyTextVariant?: TextVariant;
  betSummarySeparatorColour?: ColorName;
  betSummarySeparatorOpacity?: number;
  testID?: string;
};

const Column = ({ title, color = "gray2", children }: PropsWithChildren<{ title?: string; color?: ColorName }>) => (
  <Box flex={1} alignItems="center" justifyContent="center">
    {title ? (
      <Text variant="labelMedium" textTransform="capitalize" color={color}>
        {title}
      </Text>
    ) : null}
    <Row alignItems="center" gap="s4">
      {children}
    </Row>
  </Box>
);

/** What a bet has cost, its odds, and what it pays, side by side. */
export function BetSummarySection({
  stake,
  isKivoBucks,
  multiplier,
  strikeThroughMultiplier,
  payout,
  voidedColor,
  bodyTextVariant: variant = "labelLarge",
  betSummarySeparatorColour: line = "gray7",
  betSummarySeparatorOpacity: opacity = 1,
  testID,
}: BetSummaryProps) {
  const { t } = useTranslation("bets");
  const separator = useMemo(
    () => <Box width={1} style={{ backgroundColor: designSystem.colors[line], opacity }} />,
    [line, opacity],
  );
  // Free money's odds are less 1, which American ones can't tell. Those of a voided bet alone are whole.
  const taken = useOddsFormat() === "AMERICAN" && isKivoBucks && multiplier ? 1 : 0;
  return (
    <Row paddingVertical="s8" testID={testID}>
      <Column title={t(isKivoBucks ? "wallet:kivo_bucks" : "wager")} color={voidedColor}>
        {isKivoBucks ? <KivoBucksMark color={voidedColor} /> : null}
        <Text variant={variant} color={voidedColor} textDecorationLine={voidedColor ? "line-through" : "none"}>
          {toLocaleCurrency(stake)}
        </Text>
      </Column>
      {separator}
      <Column title={t("multiplier")} color={voidedColor}>
        {strikeThroughMultiplier ? (
          <Odds
            aria-hidden
            variant={variant}
            color={voidedColor ?? "gray2"}
            textDecorationLine="line-through"
            odds={strikeThroughMultiplier + taken}
          />
        ) : null}
        {multiplier ? <Odds variant={variant} odds={multiplier + taken} /> : null}
      </Column>
      {separator}
      <Column title={payout.title} color={payout.color}>
        <Text variant={variant} color={payout.color ?? voidedColor}>
          {payout.text}
        </Text>
      </Column>
    </Row>
  );
}
