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
  /** In dollars. 0 while it is unknown. */
  winning: number;
  /** How many dollar signs are filled while the winnings are unknown. All if undefined. */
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
  const hasPrize = typeof prize === "number";
  const firstRow = hasPrize ? { ...allCorrect, multiplier: prize, boostedMultiplier: undefined } : allCorrect;
  if (rule.gameType !== "P2P") return [firstRow];

  // The only payout that the app calculates: the service doesn't send it.
  const winning = hasPrize ? toDollars(toCents(amount * prize)) : allCorrect.winning;
  return [{ ...firstRow, winning, description: t("betslip_pickem:first_place_in_group") }, allCorrect];
}

export const getPayoutRows = (payouts: Payouts): PayoutRow[] =>
  payouts.rule.gameMode === "PERFECT"
    ? getPerfectRows(payouts)
    : getDynamicPayouts(payouts.dynamicMultipliers, payouts.dynamicBoostedMultiplier);
