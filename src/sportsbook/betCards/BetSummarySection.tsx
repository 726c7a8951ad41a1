import { type PropsWithChildren, useMemo } from "react";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import type { TextVariant } from "../../design/tokens/theme";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { Odds } from "../markets/OddsText";
import { useOddsFormat } from "../markets/odds";

/** An icon that marks an amount in Kivo Bucks. */
export function KivoBucksMark({ color = "gray1" }: { color?: ColorName }) {
  const { t } = useTranslation("wallet");
  return (
    <Box role="img" aria-label={t("kivo_bucks")}>
      <LogoMarkIcon width={16} height={16} fill={designSystem.colors[color]} />
    </Box>
  );
}

export type BetSummaryProps = {
  /** In dollars. */
  stake: number;
  isKivoBucks?: boolean;
  /**
   * Decimal odds. Those of a Kivo Bucks bet don't include the stake, because it isn't paid back. If missing or 0, none are shown,
   * as for voided bets.
   */
  multiplier?: number;
  /** Former odds, shown struck through. They include the stake if `multiplier` does, and always for voided bets. */
  strikeThroughMultiplier?: number;
  payout: { title?: string; text: string; color?: ColorName };
  /** Set for a voided bet. Its texts have this colour, and its stake is struck through. */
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

/** Stake, odds and payout side by side. */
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
  const isVoided = voidedColor !== undefined;
  const separator = useMemo(
    () => <Box width={1} style={{ backgroundColor: designSystem.colors[line], opacity }} />,
    [line, opacity],
  );
  const isAmerican = useOddsFormat() === "AMERICAN";
  // Voided bets have no `multiplier`, and their former odds include the stake.
  const areOddsWithoutStake = isKivoBucks && !!multiplier;
  /** American odds are calculated from decimal odds that include the stake. Decimal odds are shown as they are. */
  const toShownOdds = (odds: number) => (isAmerican && areOddsWithoutStake ? odds + 1 : odds);
  return (
    <Row paddingVertical="s8" testID={testID}>
      <Column title={t(isKivoBucks ? "wallet:kivo_bucks" : "wager")} color={voidedColor}>
        {isKivoBucks ? <KivoBucksMark color={voidedColor} /> : null}
        <Text variant={variant} color={voidedColor} textDecorationLine={isVoided ? "line-through" : "none"}>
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
            odds={toShownOdds(strikeThroughMultiplier)}
          />
        ) : null}
        {multiplier ? <Odds variant={variant} odds={toShownOdds(multiplier)} /> : null}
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
