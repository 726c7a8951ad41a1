import { AllLimitsSchema } from "../../foundation/answers/limits";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import type { LimitDuration, LimitType } from "../../session/account/userLimits";
import { useLimitRequest } from "../useLimitRequest";

/** In dollars; 0 removes the limit. That of a single play has no duration. */
type LimitChange = { type: LimitType; duration?: LimitDuration; amount: number };

const changeLimit = (change: LimitChange) =>
  morvane.post(path`/auth/user-limits/limits`, unread, { json: { limits: [change] } });

/** A looser limit is pending first. Fails where one can't be read: it may be this one. */
async function isHeld({ type, duration, amount }: LimitChange) {
  const { data } = await morvane.get(path`/auth/user-limits`, AllLimitsSchema);
  const held = data.find((limit) => limit.type === type && limit.duration === (duration ?? null));
  const isPending = held !== undefined && held.limit_goes_live_at > 0;
  return (held?.amount ?? 0) === amount || (isPending && held.new_amount === amount);
}

/** Sets, changes or removes one limit. */
export const useAddUserLimits = (onSuccess: (change: LimitChange) => void) =>
  useLimitRequest({ send: changeLimit, isHeld, onSuccess });
