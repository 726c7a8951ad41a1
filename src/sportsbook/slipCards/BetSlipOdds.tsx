import { AnimatedNumber } from "../../design/primitives/AnimatedNumber";
import { Box, Row } from "../../design/primitives/Box";
import type { ColorName } from "../../design/tokens/designSystem";
import type { TextVariant } from "../../design/tokens/theme";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { adjustOdds } from "../betslip/calculations";
import { useIsOddsKivoBucks } from "../betslip/hooks";
import { AnimatedOddsChangeIcon } from "../markets/AnimatedOddsChangeIcon";
import { formatOdds, useOddsFormat } from "../markets/odds";

type Look = { variant?: TextVariant; color?: ColorName };
type Props = Look & { betId: string; odds: number; previousOdds?: number; hasOddsChanged: boolean };

/** A bet's odds, which roll to their new value, and which way they have gone. */
export function BetSlipOdds({ betId, odds, previousOdds, hasOddsChanged, ...text }: Props) {
  const format = useOddsFormat();
  const isKivoBucks = useIsOddsKivoBucks(betId);
  const isAmerican = format === "AMERICAN";
  return (
    <Row alignItems="center" gap="s4">
      <Box width={10} height={8}>
        <AnimatedOddsChangeIcon hasOddsChanged={hasOddsChanged} previousOdds={previousOdds} odds={odds} />
      </Box>
      <AnimatedNumber
        {...text}
        value={isAmerican ? odds : adjustOdds(odds, isKivoBucks)}
        displayFormat={(value) => formatOdds(format, value)}
      />
    </Row>
  );
}

/** The odds of a single bet. */
export function SinglesOdds({ optionId, ...text }: Look & { optionId: string }) {
  const odds = useSbkBetSlipStore(({ options }) => options[optionId]?.odds) ?? 0;
  const previousOdds = useSbkBetSlipStore(({ oddsChanges }) => oddsChanges[optionId]);
  return (
    <BetSlipOdds
      {...text}
      betId={optionId}
      odds={odds}
      previousOdds={previousOdds}
      hasOddsChanged={previousOdds !== undefined && previousOdds !== odds}
    />
  );
}
