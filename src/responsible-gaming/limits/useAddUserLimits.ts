import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { type LimitDuration, type LimitType, readUserLimits } from "../../session/account/userLimits";
import { useLimitRequest } from "../useLimitRequest";

/** In dollars; 0 removes the limit. That of a single play has no duration. */
type LimitChange = { type: LimitType; duration?: LimitDuration; amount: number };

const changeLimit = (change: LimitChange) =>
  morvane.post(path`/auth/user-limits/limits`, unread, { json: { limits: [change] } });

/** A looser limit is pending first. */
async function isHeld({ type, duration, amount }: LimitChange) {
  const limits = await readUserLimits();
  const held = limits.find((limit) => limit.type === type && limit.duration === (duration ?? null));
  const isPending = held !== undefined && held.limit_goes_live_at > 0;
  return (held?.amount ?? 0) === amount || (isPending && (held.new_amount ?? 0) === amount);
}

/** Sets, changes or removes one limit. */
export const useAddUserLimits = (onSuccess: (change: LimitChange) => void) =>
  useLimitRequest({ send: changeLimit, isHeld, onSuccess });
