import { exceeds, toLocaleCurrency } from "../../foundation/money/money";
import {
  activeLimitsSelector,
  type LimitDuration,
  type LimitType,
  type UserLimit,
  useUserLimits,
} from "../../session/account/userLimits";
import { LIMIT_DURATION, limitDefinitions, limitDurations, USER_LIMIT_TYPE } from "../limitDefinitions";

const describeLimit = (duration: LimitDuration, amount: number, type: LimitType) =>
  `${LIMIT_DURATION[duration]} ${USER_LIMIT_TYPE[type]} Limit: ${toLocaleCurrency(amount)}`;

/** The wording is fixed, although it isn't correct English. */
const limitTooHighError = (duration: LimitDuration, amount: number, type: LimitType) =>
  `Cannot be exceed ${describeLimit(duration, amount, type)}`;

const limitTooLowError = (duration: LimitDuration, amount: number, type: LimitType) =>
  `Must be higher than ${describeLimit(duration, amount, type)}`;

/** Returns why an amount conflicts with the limit of a longer or a shorter period, if it does. */
export function checkLimitConstraints(
  amount: number,
  duration: LimitDuration,
  type: LimitType,
  limits: Pick<UserLimit, "duration" | "amount">[],
) {
  const index = limitDurations.indexOf(duration);
  for (const [otherIndex, otherDuration] of limitDurations.entries()) {
    const otherLimit = limits.find((limit) => limit.duration === otherDuration);
    if (!otherLimit) continue;
    const isOtherLonger = otherIndex > index;
    const isOtherShorter = otherIndex < index;
    // An amount of 0 means that there is no limit. For a shorter period that needs no check, because 0 never exceeds the new amount.
    if (isOtherLonger && otherLimit.amount !== 0 && exceeds(amount, otherLimit.amount))
      return limitTooHighError(otherDuration, otherLimit.amount, type);
    if (isOtherShorter && exceeds(otherLimit.amount, amount))
      return limitTooLowError(otherDuration, otherLimit.amount, type);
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
      if (conflict) return conflict;
      // Some types, like the limit on single plays, also depend on the user's limits of other types.
      const { setting } = limitDefinitions[type]; // undefined if users can't set this type
      return setting?.findConflict?.(amount, limits);
    },
  };
}
