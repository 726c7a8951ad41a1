import { Drawing, type IconProps } from "../../design/icons/Drawing";
import { AnimatedFadeOutView } from "../../design/primitives/AnimatedFadeOutView";
import { Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";

const { green, red } = designSystem.colors;

export const IncreaseIndicator = (props: IconProps) => (
  <Drawing width={10} height={8} viewBox="0 0 10 8" {...props}>
    <Path fill={green} d="M5 0l5 8H0z" />
  </Drawing>
);

export const DecreaseIndicator = (props: IconProps) => (
  <Drawing width={10} height={8} viewBox="0 0 10 8" {...props}>
    <Path fill={red} d="M5 8L0 0h10z" />
  </Drawing>
);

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
