import { useGlobalState } from "../../../frame/globalState";
import { useBetslipStore } from "../../slip/betslipStore";
import { getDynamicPayout, getWinningPicksAndToWin } from "../../slip/payouts";
import { getSelectedGameModes } from "../../slip/picks";

/**
 * The entry that the user presses for. What becomes of the slip from then on changes nothing here. Undefined when the slip
 * holds none.
 */
export function readWantedEntry(amount: number) {
  const { betslip: picks, plays, refferer, validationData } = useBetslipStore.getState();
  const { allEntryRules } = useGlobalState.getState();
  const [gameMode] = getSelectedGameModes(plays);
  const rule = allEntryRules.find((one) => one.gameMode === gameMode);
  if (!gameMode || !rule?.id || !picks.length) return undefined;
  const { multipliers, boostedMultiplier } = getDynamicPayout(picks, validationData.DYNAMIC.betValidation);
  return {
    amount,
    picks,
    gameMode,
    gameType: rule.gameType,
    entryRulesId: rule.id,
    currency: plays[gameMode].currency,
    refferer,
    /** The most that Dynamic play promised. */
    highestToWin: getWinningPicksAndToWin(multipliers, boostedMultiplier).highestToWin,
  };
}

export type WantedEntry = NonNullable<ReturnType<typeof readWantedEntry>>;
