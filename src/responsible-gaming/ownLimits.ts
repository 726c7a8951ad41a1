import { exceeds, sum, toLocaleCurrency } from "../foundation/money/money";
import { hasNoLimit, type UserLimit } from "../session/account/userLimits";
import type { Spending } from "./LimitKind";
import { LIMIT_DURATION, limitDurations, limitKinds } from "./limitKinds";

export type OwnLimit = Pick<UserLimit, "type" | "duration" | "amount" | "current_state">;

const orderOf = ({ duration }: OwnLimit) => (duration ? limitDurations.indexOf(duration) : -1);

/** What one of the user's own limits still allows. */
type Allowance = {
  duration: UserLimit["duration"];
  /** Whether it applies to each amount separately, not to the sum of all amounts that are placed together. */
  isPerAmount: boolean;
  /** In dollars. Negative when the limit was lowered below what its period has already used. */
  left: number;
  /** What the user reads about an amount that exceeds it. */
  message: string;
};

/**
 * Returns what the user's own limits allow for a deposit, an entry or a bet. Every check of an amount uses it, so that
 * a new kind of limit applies everywhere. They are sorted in the order in which their messages are shown: limits
 * without a period, then from the shortest period to the longest.
 */
export const getAllowances = (spending: Spending, limits: readonly OwnLimit[]): Allowance[] =>
  [...limits]
    .sort((one, other) => orderOf(one) - orderOf(other))
    .flatMap((limit) => {
      const { type, duration, amount, current_state: used } = limit;
      const { isPerAmount, refusals } = limitKinds[type];
      const describe = refusals[spending];
      if (!describe || hasNoLimit(limit)) return [];
      const period = duration ? LIMIT_DURATION[duration].toLowerCase() : "";
      const left = isPerAmount ? amount : sum(amount, -used);
      return { duration, isPerAmount, left, message: describe({ amount: toLocaleCurrency(amount), period }) };
    });

export const findExceeded = (amount: number, allowances: Allowance[]) =>
  allowances.find(({ left }) => exceeds(amount, left));
