import { toCents, toDollars } from "../../../foundation/money/money";
import { t } from "../../../foundation/texts/texts";
import type { EntryRule } from "../../entryRules/entryRules";
import { type BoostedMultiplier, createDynamicPayoutRows, type DynamicMultiplier } from "../../slip/payouts";

type Multiplier = number | null | undefined;

/** What the payouts of a game mode depend on. */
export type PayoutInputs = {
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
  /** While the winnings are unknown, the row shows "$$$$". This is how many of the signs are filled: all if undefined. */
  placeholderFilling?: number;
};

/** A group's first place wins the guaranteed prize or, without one, as much as a lineup with all picks correct. */
function getFirstPlaceRow(
  { amount = 0, guaranteedContestPrize: prize }: PayoutInputs,
  allCorrect: PayoutRow,
): PayoutRow {
  const description = t("betslip_pickem:first_place_in_group");
  if (typeof prize !== "number") return { ...allCorrect, description };
  // The service doesn't send this payout.
  return { description, multiplier: prize, winning: toDollars(toCents(amount * prize)) };
}

function getPerfectRows(inputs: PayoutInputs): PayoutRow[] {
  const { rule, betslipLength, guaranteedContestPrize: prize } = inputs;
  const allCorrect = {
    description: t("betslip_pickem:number_of_picks_correct", { betslipLength }),
    multiplier: inputs.perfectRegularMultiplier,
    boostedMultiplier: inputs.perfectBoostedMultiplier,
    winning: inputs.perfectToWin,
  };
  if (rule.gameType === "P2P") return [getFirstPlaceRow(inputs, allCorrect), allCorrect];
  // If the service names a prize outside groups, too, it replaces the multipliers.
  return [typeof prize === "number" ? { ...allCorrect, multiplier: prize, boostedMultiplier: undefined } : allCorrect];
}

export const getPayoutRows = (inputs: PayoutInputs): PayoutRow[] =>
  inputs.rule.gameMode === "PERFECT"
    ? getPerfectRows(inputs)
    : createDynamicPayoutRows(inputs.dynamicMultipliers, inputs.dynamicBoostedMultiplier);
