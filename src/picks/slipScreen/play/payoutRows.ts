import { toCents, toDollars } from "../../../foundation/money/money";
import { t } from "../../../foundation/texts/texts";
import type { EntryRule } from "../../entryRules/entryRules";
import { type BoostedMultiplier, type DynamicMultiplier, getDynamicPayouts } from "../../slip/payouts";

type Multiplier = number | null | undefined;

export type Payouts = {
  rule: Pick<EntryRule, "gameMode" | "gameType">;
  betslipLength: number;
  /** What is put on the game mode; nothing yet without it. */
  amount?: number;
  perfectRegularMultiplier: Multiplier;
  perfectBoostedMultiplier: Multiplier;
  /** What the service says that Perfect play pays for the amount; 0 while it hasn't. */
  perfectToWin: number;
  /** What the first place of a group gets at least for each dollar. */
  guaranteedContestPrize: Multiplier;
  dynamicMultipliers: readonly DynamicMultiplier[];
  dynamicBoostedMultiplier?: BoostedMultiplier;
};

/** A line of a game mode's card: what is asked of the picks, and what it pays. */
type PayoutRow = {
  description: string;
  multiplier: Multiplier;
  boostedMultiplier?: Multiplier;
  winning: number;
  placeholderFilling?: number;
};

function getPerfectRows(payouts: Payouts): PayoutRow[] {
  const { rule, betslipLength, amount = 0, guaranteedContestPrize: prize } = payouts;
  const allCorrect = {
    description: t("betslip_pickem:number_of_picks_correct", { betslipLength }),
    multiplier: payouts.perfectRegularMultiplier,
    boostedMultiplier: payouts.perfectBoostedMultiplier,
    winning: payouts.perfectToWin,
  };
  const isGroupPlay = rule.gameType === "P2P";
  const hasPrize = typeof prize === "number";
  // The one figure that the service leaves to the app.
  const groupPrize = toDollars(toCents(amount * (prize ?? 0)));
  const first = hasPrize
    ? { ...allCorrect, multiplier: prize, boostedMultiplier: undefined, ...(isGroupPlay && { winning: groupPrize }) }
    : allCorrect;
  return isGroupPlay ? [{ ...first, description: t("betslip_pickem:first_place_in_group") }, allCorrect] : [first];
}

export const getPayoutRows = (payouts: Payouts): PayoutRow[] =>
  payouts.rule.gameMode === "PERFECT"
    ? getPerfectRows(payouts)
    : getDynamicPayouts(payouts.dynamicMultipliers, payouts.dynamicBoostedMultiplier);
