import { exceeds, sum, toLocaleCurrency } from "../foundation/money/money";
import { hasNoLimit, type UserLimit } from "../session/account/userLimits";
import type { PaymentType } from "./LimitDefinition";
import { LIMIT_DURATION, limitDefinitions, limitDurations } from "./limitDefinitions";

/** One of the user's own limits, with how much of it is used. */
export type LimitUsage = Pick<UserLimit, "type" | "duration" | "amount" | "current_state">;

/** Sorts limits without a period first, then from the shortest period to the longest. */
const getSortOrder = ({ duration }: LimitUsage) => (duration ? limitDurations.indexOf(duration) : -1);

/** What one of the user's own limits still allows. */
type Allowance = {
  duration: UserLimit["duration"];
  /** Whether it applies to each amount separately, not to the sum of all amounts that are placed together. */
  limitsSingleAmounts: boolean;
  /** In dollars. Negative when the limit was lowered below what its period has already used. */
  left: number;
  /** What the user reads about an amount that exceeds it. */
  message: string;
};

/** Returns what the user's own limits allow for a payment, in the order in which their messages are shown. */
export const getAllowances = (paymentType: PaymentType, limits: readonly LimitUsage[]): Allowance[] =>
  [...limits]
    .sort((one, other) => getSortOrder(one) - getSortOrder(other))
    .flatMap((limit) => {
      const { type, duration, amount, current_state: used } = limit;
      const { limitsSingleAmounts, exceededMessages } = limitDefinitions[type];
      const formatMessage = exceededMessages[paymentType];
      if (!formatMessage || hasNoLimit(limit)) return [];
      const period = duration ? LIMIT_DURATION[duration].toLowerCase() : "";
      const left = limitsSingleAmounts ? amount : sum(amount, -used);
      return {
        duration,
        limitsSingleAmounts,
        left,
        message: formatMessage({ amount: toLocaleCurrency(amount), period }),
      };
    });

/** Returns the first allowance that the amount exceeds. */
export const findExceeded = (amount: number, allowances: Allowance[]) =>
  allowances.find(({ left }) => exceeds(amount, left));
