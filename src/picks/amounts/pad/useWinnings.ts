import type { GameMode } from "../../../foundation/graphql/enumerations";
import { useBetslipStore } from "../../slip/betslipStore";
import { getWinningPicksAndToWin } from "../../slip/payouts";
import { useBetslipData } from "../../slip/useBetslipData";

/** What the lineup pays in a game mode. The service works winnings out for one amount: without that one, none are known. */
export function useWinnings(gameMode: GameMode, isForAmount: boolean) {
  const { dynamicMultipliers, dynamicBoostedMultiplier, perfectActiveMultiplier } = useBetslipData();
  const perfectToWin = useBetslipStore(({ validationData }) => validationData.PERFECT.betValidation?.toWin);
  const withKnown = <Row extends { toWin: number | null }>(row: Row) => (isForAmount ? row : { ...row, toWin: null });
  const rows = dynamicMultipliers.DYNAMIC.map(withKnown);
  const boosted = dynamicBoostedMultiplier && withKnown(dynamicBoostedMultiplier);
  const { highestToWin, highestMultiplier } = getWinningPicksAndToWin(rows, boosted);
  return {
    dynamicMultipliers: rows,
    dynamicBoostedMultiplier: boosted,
    ...(gameMode === "PERFECT"
      ? { toWin: (isForAmount && perfectToWin) || 0, multiplier: perfectActiveMultiplier }
      : { toWin: highestToWin, multiplier: highestMultiplier }),
  };
}
