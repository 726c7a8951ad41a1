import { exceeds } from "../../../foundation/money/money";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { t } from "../../../foundation/texts/texts";

type Bounds = {
  /** The largest and smallest single withdrawal, in dollars. */
  maximum: number;
  minimum: number;
  balance: number;
};

/** Why an amount of dollars can't be withdrawn; empty when it can, and for 0, which is none yet. */
export function getErrorMessage(amount: number, { maximum, minimum, balance }: Bounds) {
  if (exceeds(amount, maximum)) return t("wallet:withdrawal_above_maximum", { maximum: toLocaleCurrency(maximum) });
  if (exceeds(amount, balance)) return t("wallet:withdrawal_above_balance", { balance: toLocaleCurrency(balance) });
  if (amount && exceeds(minimum, amount))
    return t("wallet:withdrawal_below_minimum", { minimum: toLocaleCurrency(minimum) });
  return "";
}
