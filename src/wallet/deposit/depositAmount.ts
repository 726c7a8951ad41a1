import { exceeds, sum } from "../../foundation/money/money";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { t } from "../../foundation/texts/texts";
import type { LimitDuration, UserLimit } from "../../session/account/userLimits";

type DepositLimit = Pick<UserLimit, "duration" | "amount" | "current_state">;

const periods: [LimitDuration, string][] = [
  ["DAY", "daily"],
  ["WEEK", "weekly"],
  ["MONTH", "monthly"],
];

/** Why an amount can't be deposited; empty when it can. Whoever has set limits is held to these alone. */
export function getDepositErrorMessage(maximum: number, amount: string, limits: DepositLimit[], minimum: string) {
  const dollars = Number.parseFloat(amount);
  if (exceeds(Number.parseFloat(minimum), dollars)) return t("wallet:deposit_below_minimum", { minimum });
  if (!limits.length && exceeds(dollars, maximum))
    return t("wallet:deposit_above_maximum", { maximum: toLocaleCurrency(maximum) });
  for (const [duration, period] of periods) {
    const limit = limits.find((each) => each.duration === duration);
    if (limit && limit.amount > 0 && exceeds(sum(dollars, limit.current_state), limit.amount))
      return t("wallet:deposit_above_limit", { period, limit: toLocaleCurrency(limit.amount) });
  }
  return "";
}
