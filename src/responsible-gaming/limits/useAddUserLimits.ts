import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import type { LimitDuration, LimitType } from "../../session/account/userLimits";
import { useLimitRequest } from "../useLimitRequest";

/** In dollars; 0 removes the limit. That of a single play has no duration. */
type LimitChange = { type: LimitType; duration?: LimitDuration; amount: number };

const changeLimit = (change: LimitChange) =>
  morvane.post(path`/auth/user-limits/limits`, { json: { limits: [change] } });

/** Sets, changes or removes one limit. */
export const useAddUserLimits = () => useLimitRequest(changeLimit);
