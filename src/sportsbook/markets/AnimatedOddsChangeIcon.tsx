import { shape } from "../../design/icons/Drawing";
import { AnimatedFadeOutView } from "../../design/primitives/AnimatedFadeOutView";

export const IncreaseIndicator = shape("M5 0l5 8H0z", [10, 8], "green");

export const DecreaseIndicator = shape("M5 8L0 0h10z", [10, 8], "red");

type Props = {
  /** Not yet accepted by the user. */
  hasOddsChanged: boolean;
  previousOdds: number | undefined;
  odds: number | undefined;
};

function findIndicator({ hasOddsChanged, previousOdds, odds }: Props) {
  if (!hasOddsChanged || !previousOdds || !odds || previousOdds === odds) return null;
  return odds > previousOdds ? <IncreaseIndicator /> : <DecreaseIndicator />;
}

/** Which way a price has gone. */
export const AnimatedOddsChangeIcon = (props: Props) => (
  <AnimatedFadeOutView>{findIndicator(props)}</AnimatedFadeOutView>
);
