import { getAllEntryRules } from "../../entryRules/entryRules";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { getSelectedGameModes } from "../../slip/picks";
import { getWinnings } from "../../slip/terms";

/**
 * The entry that the user presses for. What becomes of the slip from then on changes nothing here. Undefined when the slip
 * holds none.
 */
export function readWantedEntry(amount: number) {
  const slip = useBetslipStore.getState();
  const { betslip: picks, plays, refferer } = slip;
  const allEntryRules = getAllEntryRules();
  const [gameMode] = getSelectedGameModes(plays);
  const rule = allEntryRules.find((one) => one.gameMode === gameMode);
  if (!gameMode || !rule?.id || !picks.length) return undefined;
  const { currency } = plays[gameMode];
  return {
    amount,
    picks,
    gameMode,
    gameType: rule.gameType,
    entryRulesId: rule.id,
    currency,
    refferer,
    /** The most that Dynamic play promised for this very entry. */
    highestToWin: getWinnings(slip, "DYNAMIC", { amount, currency }).toWin,
  };
}

export type WantedEntry = NonNullable<ReturnType<typeof readWantedEntry>>;
