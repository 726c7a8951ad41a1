import { exceeds, toLocaleCurrency } from "../../foundation/money/money";
import {
  activeLimitsSelector,
  type LimitDuration,
  type LimitType,
  type UserLimit,
  useUserLimits,
} from "../../session/account/userLimits";
import { LIMIT_DURATION, limitDefinitions, limitDurations, USER_LIMIT_TYPE } from "../limitDefinitions";

const nameOf = (duration: LimitDuration, amount: number, type: LimitType) =>
  `${LIMIT_DURATION[duration]} ${USER_LIMIT_TYPE[type]} Limit: ${toLocaleCurrency(amount)}`;

const limitTooHighError = (duration: LimitDuration, amount: number, type: LimitType) =>
  `Cannot be exceed ${nameOf(duration, amount, type)}`;

const limitTooLowError = (duration: LimitDuration, amount: number, type: LimitType) =>
  `Must be higher than ${nameOf(duration, amount, type)}`;

/** Returns why an amount conflicts with the limit of a longer or a shorter period, if it does. */
export function checkLimitConstraints(
  amount: number,
  duration: LimitDuration,
  type: LimitType,
  limits: Pick<UserLimit, "duration" | "amount">[],
) {
  const index = limitDurations.indexOf(duration);
  for (const [otherIndex, other] of limitDurations.entries()) {
    const limit = limits.find((each) => each.duration === other);
    if (!limit) continue;
    if (index < otherIndex && limit.amount !== 0 && exceeds(amount, limit.amount))
      return limitTooHighError(other, limit.amount, type);
    if (index > otherIndex && exceeds(limit.amount, amount)) return limitTooLowError(other, limit.amount, type);
  }
}

/** `getErrorMessage` returns why an amount conflicts with the user's other limits, if it does. */
export function useAddLimitErrorMessage(duration: LimitDuration | undefined, type: LimitType) {
  const { data: limits = [] } = useUserLimits();
  return {
    getErrorMessage(amount: number) {
      // Nothing is typed yet.
      if (amount === 0) return undefined;
      const conflict = duration && checkLimitConstraints(amount, duration, type, activeLimitsSelector(type)(limits));
      return conflict ?? limitDefinitions[type].setting?.findConflict?.(amount, limits);
    },
  };
}
