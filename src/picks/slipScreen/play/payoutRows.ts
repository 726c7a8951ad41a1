import { toCents, toDollars } from "../../../foundation/money/money";
import { t } from "../../../foundation/texts/texts";
import type { EntryRule } from "../../entryRules/entryRules";
import { type BoostedMultiplier, type DynamicMultiplier, getDynamicPayouts } from "../../slip/payouts";

type Multiplier = number | null | undefined;

export type Payouts = {
  rule: Pick<EntryRule, "gameMode" | "gameType">;
  betslipLength: number;
  amount?: number;
  perfectRegularMultiplier: Multiplier;
  perfectBoostedMultiplier: Multiplier;
  /** The service's winnings for Perfect play with this amount. 0 while they are unknown. */
  perfectToWin: number;
  /** The guaranteed prize of a group's first place, per dollar. */
  guaranteedContestPrize: Multiplier;
  dynamicMultipliers: readonly DynamicMultiplier[];
  dynamicBoostedMultiplier?: BoostedMultiplier;
};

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
  // The only payout that the app calculates: the service doesn't send it.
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
