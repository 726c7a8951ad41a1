import { filledIcon } from "../../design/icons/createIcon";
import { AnimatedFadeOutView } from "../../design/primitives/AnimatedFadeOutView";
import { Text, type TextProps } from "../../design/primitives/Text";
import { useFormatOdds } from "./odds";

export const IncreaseIndicator = filledIcon("M5 0l5 8H0z", [10, 8], "green");

export const DecreaseIndicator = filledIcon("M5 8L0 0h10z", [10, 8], "red");

type Props = {
  /** Whether the odds differ from those that the user has accepted. */
  hasOddsChanged: boolean;
  previousOdds: number | undefined;
  odds: number | undefined;
};

function renderIndicator({ hasOddsChanged, previousOdds, odds }: Props) {
  if (!hasOddsChanged || !previousOdds || !odds || previousOdds === odds) return null;
  return odds > previousOdds ? <IncreaseIndicator /> : <DecreaseIndicator />;
}

/** An arrow that shows whether the odds have risen or fallen, until the change is accepted. */
export const AnimatedOddsChangeIcon = (props: Props) => (
  <AnimatedFadeOutView>{renderIndicator(props)}</AnimatedFadeOutView>
);

type OddsProps = Omit<TextProps, "children"> & { odds: number | null | undefined };

/** Odds in the user's format. */
export const Odds = ({ odds, ...textProps }: OddsProps) => <Text {...textProps}>{useFormatOdds(odds)}</Text>;
