import type { GameMode } from "../../../foundation/graphql/enumerations";
import { getDynamicPayout } from "../../slip/payouts";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { getTerms, getWinnings, type Stake } from "../../slip/terms";

/** What the lineup pays in a game mode for what is typed, as far as the service has said so. */
export function useWinnings(gameMode: GameMode, stake: Stake) {
  const slip = useBetslipStore((state) => state);
  const { multipliers, boostedMultiplier } = getDynamicPayout(slip.betslip, getTerms(slip, "DYNAMIC", stake));
  const { toWin = 0, multiplier } = getWinnings(slip, gameMode, stake);
  return { toWin, multiplier, dynamicMultipliers: multipliers, dynamicBoostedMultiplier: boostedMultiplier };
}
