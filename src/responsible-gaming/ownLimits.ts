import { exceeds, sum } from "../foundation/money/money";
import { toLocaleCurrency } from "../foundation/money/toLocaleCurrency";
import { hasNoLimit, type UserLimit, type UserLimits } from "../session/account/userLimits";
import type { Spending } from "./LimitKind";
import { limitKinds } from "./limitKinds";
import { LIMIT_DURATION, limitDurations } from "./vocabulary";

/** What an amount is held to, of a limit that the user has set. */
export type OwnLimit = Pick<UserLimit, "type" | "duration" | "amount" | "current_state">;

/** The limits on deposits, entries or bets, also those that limit nothing. */
export const limitsOnSelector = (spending: Spending) => (limits: UserLimits) =>
  limits.filter(({ type }) => limitKinds[type].excess[spending]);

const orderOf = ({ duration }: Pick<OwnLimit, "duration">) => (duration ? limitDurations.indexOf(duration) : -1);

/**
 * What the user's own limits leave for a deposit, an entry or a bet, in the order in which an excess is reported: limits
 * without a period first, then from the shortest period to the longest. Whatever takes an amount asks here.
 */
export const readLimits = (spending: Spending, limits: readonly OwnLimit[]) =>
  [...limits]
    .sort((one, other) => orderOf(one) - orderOf(other))
    .flatMap((limit) => {
      const { isPerAmount, excess } = limitKinds[limit.type];
      const describe = excess[spending];
      if (!describe || hasNoLimit(limit)) return [];
      const { duration, amount, current_state: used } = limit;
      return {
        duration,
        /** Whether it holds each amount by itself. Otherwise it holds what is placed together. */
        isPerAmount,
        /** In dollars. Negative when the limit was lowered below what its period has used. */
        left: isPerAmount ? amount : sum(amount, -used),
        /** What the user reads about an amount beyond it. */
        message: describe({
          amount: toLocaleCurrency(amount),
          period: duration ? LIMIT_DURATION[duration].toLowerCase() : "",
        }),
      };
    });

/** The first of these limits that an amount goes beyond. */
export const findExcess = (amount: number, limits: ReturnType<typeof readLimits>) =>
  limits.find(({ left }) => exceeds(amount, left));
