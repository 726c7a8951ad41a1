import { randomUUID } from "node:crypto";
import { clock } from "../core/clock.ts";
import { withFailureSwitch } from "../core/failureSwitches.ts";
import { morvaneRoutes, requireActiveUser, requireUser, throwIfRefused } from "../core/morvane.ts";
import { readJson, refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { type LimitChange, limitHistoryOf, waitingTime } from "../world/limitHistory.ts";
import { type LimitType, limitKinds, limitTypes } from "../world/limitKinds.ts";
import { lastLocationOf } from "../world/locations.ts";
import { aLimit } from "../world/records.ts";
import type { Limit, LimitDuration, User } from "../world/users.ts";
import { getUsedAmount, toCents } from "../world/wallets.ts";

const historySwitch = defineSwitch("limits.history", ["fine", "refused"]);

const HOUR_MS = 3_600_000;

const toDollars = (cents: number) => cents / 100;

const describeLimit = (user: User, limit: Limit) => ({
  ...aLimit(),
  type: limit.type,
  amount: toDollars(limit.amount),
  new_amount: limit.newAmount === null ? null : toDollars(limit.newAmount),
  current_state: toDollars(getUsedAmount(user, limit)),
  limit_goes_live_at: limit.goesLiveAt,
  duration: limit.duration,
});

/** The history also has time-outs and exclusions, whose amounts are hours. */
const isExclusion = ({ type }: LimitChange) => type === "TIME_OUT" || type === "SELF_EXCLUDE";

const describeChange = (change: LimitChange) => ({
  created_at: change.createdAt,
  limit_goes_live_at: change.goesLiveAt,
  confirmed_status: change.status,
  limit_type: change.type,
  duration: change.duration,
  amount: isExclusion(change) ? change.amount : toDollars(change.amount),
});

/** Whether the limit has a change that the user must accept or reject. */
const isPending = ({ goesLiveAt }: Limit) => goesLiveAt > 0;

/** Notes in the history what became of a limit's pending change. */
function closePendingChange(user: User, limit: Limit, status: LimitChange["status"]) {
  if (!isPending(limit)) return;
  // A limit and the history's entry for its pending change have the same time.
  const change = limitHistoryOf(user).find(({ goesLiveAt }) => goesLiveAt === limit.goesLiveAt);
  if (change) change.status = status;
}

type RequestedLimit = { type: LimitType; duration?: LimitDuration; amount: number };

function setLimit(request: ServiceRequest): ServiceResponse {
  const user = requireActiveUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const [requested] = readJson<{ limits?: RequestedLimit[] }>(request).limits ?? [];
  if (!requested || !limitTypes.includes(requested.type) || !(requested.amount >= 0))
    refuse(422, "invalid_field", "The limit is incomplete.");
  const duration = requested.duration ?? null;
  const hasDuration = duration !== null;
  if (hasDuration !== limitKinds[requested.type].hasPeriods) refuse(422, "invalid_field", "The duration is wrong.");

  const amount = toCents(requested.amount);
  const current = user.limits.find((limit) => limit.type === requested.type && limit.duration === duration);
  // An amount of 0 means no limit.
  const isLooser = current && current.amount > 0 && (amount === 0 || amount > current.amount);
  const goesLiveAt = isLooser ? clock.now() + waitingTime : 0;
  if (current) closePendingChange(user, current, "REJECTED"); // the new request replaces it
  if (isLooser) Object.assign(current, { newAmount: amount, goesLiveAt });
  else if (current) Object.assign(current, { amount, newAmount: null, goesLiveAt });
  else
    user.limits.push({
      id: randomUUID(),
      type: requested.type,
      duration,
      amount,
      newAmount: null,
      goesLiveAt,
    });
  const status = isLooser ? "PENDING" : "CONFIRMED";
  limitHistoryOf(user).unshift({ createdAt: clock.now(), goesLiveAt, status, type: requested.type, duration, amount });
  return { json: { success: true } };
}

function confirmLimit(request: ServiceRequest): ServiceResponse {
  const user = requireActiveUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const { user_limit_id: id, confirmation_action: action } = readJson<Record<string, string>>(request);
  const limit = user.limits.find((each) => each.id === id && isPending(each));
  if (!limit) refuse(404, "limit_unknown", "There is no such change to confirm.");
  if (action !== "accept" && action !== "reject") refuse(422, "invalid_field", "The action must be accept or reject.");
  if (action === "accept" && limit.goesLiveAt > clock.now())
    refuse(409, "limit_not_due", "The change can't be accepted before its day.");
  closePendingChange(user, limit, action === "accept" ? "CONFIRMED" : "REJECTED");
  if (action === "accept") limit.amount = limit.newAmount ?? 0;
  limit.newAmount = null;
  limit.goesLiveAt = 0;
  return { json: { success: true } };
}

function exclude(request: ServiceRequest): ServiceResponse {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  type Body = {
    self_exclude_hours: number;
    self_exclude_type: "TIME_OUT" | "SELF_EXCLUDE";
    exclude_on_idpair?: boolean;
  };
  const { self_exclude_hours: hours, self_exclude_type: type, exclude_on_idpair } = readJson<Body>(request);
  const isKnownType = type === "TIME_OUT" || type === "SELF_EXCLUDE";
  if (!isKnownType || !Number.isInteger(hours) || hours === 0)
    refuse(422, "invalid_field", "The exclusion is incomplete.");
  if (exclude_on_idpair !== undefined && request.headers.jurisdiction !== "FANTASY")
    refuse(422, "invalid_field", "Only Picks can report an exclusion to other operators.");
  // A negative number of hours means for life. An exclusion can't be shortened.
  const until = hours < 0 ? Number.POSITIVE_INFINITY : clock.now() + hours * HOUR_MS;
  user.excludedUntil = Math.max(user.excludedUntil, until);
  limitHistoryOf(user).unshift({
    createdAt: clock.now(),
    goesLiveAt: 0,
    status: "CONFIRMED",
    type,
    duration: null,
    amount: hours,
  });
  return { json: { success: true } };
}

const stateLimits = () =>
  [
    { duration: "MONTH", amount: 2500, status: "active", limit_goes_live_at: null },
    { duration: "WEEK", amount: 1000, status: "inactive", limit_goes_live_at: null },
    { duration: "DAY", amount: 500, status: "removed", limit_goes_live_at: clock.now() - waitingTime },
  ] as const;

/** Users' own limits and time-outs, and their state's limits. */
const limits: Service = {
  routes: morvaneRoutes({
    "GET /auth/user-limits": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty" });
      return { json: { data: user.limits.map((limit) => describeLimit(user, limit)) } };
    },
    "GET /auth/user-limits/confirmations": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty" });
      const data = user.limits.filter(isPending).map((limit) => {
        const { current_state: _, ...described } = describeLimit(user, limit);
        return { user_limit_id: limit.id, ...described };
      });
      return { json: { data } };
    },
    "POST /auth/user-limits/confirm-limit": withFailureSwitch("limits.confirmation", confirmLimit),
    "POST /auth/user-limits/limits": withFailureSwitch("limits.change", setLimit),
    "GET /auth/person-limits/history": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty" });
      throwIfRefused(historySwitch);
      return { json: { data: limitHistoryOf(user).map(describeChange) } };
    },
    "GET /auth/user-risk-limits": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      const jurisdiction = lastLocationOf(user) ?? (user.address.state || "NJ");
      const limits = ["FANTASY", "SPORTSBOOK"].flatMap((vertical) =>
        stateLimits().map((limit) => ({ vertical, jurisdiction, type: "DEPOSIT", ...limit })),
      );
      return { json: { jurisdiction_limits: limits } };
    },
    "POST /auth/user/self-exclude": withFailureSwitch("limits.exclusion", exclude),
  }),
};

export default limits;
