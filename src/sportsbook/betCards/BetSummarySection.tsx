import { type PropsWithChildren, type ReactNode, useMemo } from "react";
import type { TextStyle } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import type { TextVariant } from "../../design/tokens/theme";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { Odds } from "../markets/OddsText";
import { useOddsFormat } from "../markets/odds";
import { KivoBucksMark } from "./KivoBucksMark";

export type BetSummaryProps = {
  /** In dollars. */
  stake: number;
  isKivoBucks?: boolean;
  header1Text?: string;
  header1TextColor?: ColorName;
  body1TextColor?: ColorName;
  body1TextDecorationLine?: TextStyle["textDecorationLine"];
  header2Text?: string;
  header2TextColor?: ColorName;
  /** Decimal odds; absent or 0 shows nothing. */
  multiplier?: number;
  multiplierColor?: ColorName;
  /** The odds that no longer hold. */
  strikeThroughMultiplier?: number;
  strikeThroughMultiplierColor?: ColorName;
  header3Text?: string;
  header3TextColor?: ColorName;
  body3Text?: string;
  body3TextColor?: ColorName;
  bodyTextVariant?: TextVariant;
  betSummarySeparatorColour?: ColorName;
  betSummarySeparatorOpacity?: number;
  testID?: string;
};

type ColumnProps = PropsWithChildren<{ header?: ReactNode; color?: ColorName }>;

const Column = ({ header, color = "gray2", children }: ColumnProps) => (
  <Box flex={1} alignItems="center" justifyContent="center">
    {header ? (
      <Text variant="labelMedium" textTransform="capitalize" color={color}>
        {header}
      </Text>
    ) : null}
    <Row alignItems="center" gap="s4">
      {children}
    </Row>
  </Box>
);

/** What a bet has cost, its odds, and what it pays, side by side. */
export function BetSummarySection({
  bodyTextVariant: variant = "labelLarge",
  betSummarySeparatorColour: line = "gray7",
  betSummarySeparatorOpacity: opacity = 1,
  ...bet
}: BetSummaryProps) {
  const separator = useMemo(
    () => <Box width={1} style={{ backgroundColor: designSystem.colors[line], opacity }} />,
    [line, opacity],
  );
  // Free money's odds are less 1, which American ones can't tell. Those of a voided bet alone are whole.
  const taken = useOddsFormat() === "AMERICAN" && bet.isKivoBucks && bet.multiplier ? 1 : 0;
  return (
    <Row paddingVertical="s8" testID={bet.testID}>
      <Column header={bet.header1Text} color={bet.header1TextColor}>
        {bet.isKivoBucks ? <KivoBucksMark color={bet.body1TextColor} /> : null}
        <Text
          variant={variant}
          color={bet.body1TextColor}
          style={{ textDecorationLine: bet.body1TextDecorationLine ?? "none" }}
        >
          {toLocaleCurrency(bet.stake)}
        </Text>
      </Column>
      {separator}
      <Column header={bet.header2Text} color={bet.header2TextColor}>
        {bet.strikeThroughMultiplier ? (
          <Odds
            aria-hidden
            variant={variant}
            color={bet.strikeThroughMultiplierColor ?? "gray2"}
            textDecorationLine="line-through"
            odds={bet.strikeThroughMultiplier + taken}
          />
        ) : null}
        {bet.multiplier ? <Odds variant={variant} color={bet.multiplierColor} odds={bet.multiplier + taken} /> : null}
      </Column>
      {separator}
      <Column header={bet.header3Text} color={bet.header3TextColor}>
        <Text variant={variant} color={bet.body3TextColor}>
          {bet.body3Text}
        </Text>
      </Column>
    </Row>
  );
}
