import type { GameMode } from "../../foundation/graphql/enumerations";
import { getStake, isJudged, type JudgedSlip } from "./judgement";
import { countBoostedPicks, getDynamicPayout, getWinningPicksAndToWin } from "./payouts";
import type { EntryValidationResult, ValidationData } from "./picks";

type Slip = JudgedSlip & { validationData: ValidationData };

/**
 * What the service says of the lineup in a game mode, without what it promised for something else: no multipliers of
 * another lineup or currency, and no winnings of another amount.
 */
export function getTerms(slip: Slip, gameMode: GameMode, stake = getStake(slip)): EntryValidationResult | undefined {
  const said = slip.validationData[gameMode].betValidation;
  if (!said || isJudged(slip, stake)) return said;
  const hasMultipliers = isJudged(slip, { currency: stake.currency });
  const withoutPromise = <Row extends { multiplier: number; toWin: number | null }>(row: Row): Row => ({
    ...row,
    multiplier: hasMultipliers ? row.multiplier : 0,
    toWin: null,
  });
  return {
    ...said,
    toWin: null,
    dynamicMultipliers: said.dynamicMultipliers?.map(withoutPromise) ?? null,
    boostedMultipliers: said.boostedMultipliers?.map(withoutPromise) ?? null,
    ...(!hasMultipliers && {
      perfectRegularMultiplier: null,
      perfectBoostedMultiplier: null,
      p2pGuaranteedPrize: null,
    }),
  };
}

/** What the lineup pays in a game mode when every pick is right: the winnings once the service has said them of that stake. */
export function getWinnings(slip: Slip, gameMode: GameMode, stake = getStake(slip)) {
  const { betslip } = slip;
  const terms = getTerms(slip, gameMode, stake);
  const { multipliers, boostedMultiplier } = getDynamicPayout(betslip, terms);
  const dynamic = getWinningPicksAndToWin(multipliers, boostedMultiplier);
  const { toWin, multiplier } =
    gameMode === "DYNAMIC"
      ? { toWin: dynamic.highestToWin, multiplier: dynamic.highestMultiplier }
      : {
          toWin: terms?.toWin ?? 0,
          multiplier: countBoostedPicks(betslip) ? terms?.perfectBoostedMultiplier : terms?.perfectRegularMultiplier,
        };
  return { multiplier, toWin: terms && isJudged(slip, stake) ? toWin : undefined };
}
