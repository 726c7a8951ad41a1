import { clock } from "../core/clock.ts";
import { runNowAndOnReset } from "../core/reset.ts";
import type { LimitType } from "./limitKinds.ts";
import { type Limit, type LimitDuration, type User, users } from "./users.ts";

/** A requested limit, time-out or self-exclusion. */
export type LimitChange = {
  createdAt: number;
  /** 0 if it applied at once. */
  goesLiveAt: number;
  status: "PENDING" | "CONFIRMED" | "REJECTED";
  type: LimitType | "TIME_OUT" | "SELF_EXCLUDE";
  duration: LimitDuration;
  /** In cents, or in hours for a time-out or self-exclusion. 0 removes the limit. */
  amount: number;
};

const day = 86_400_000;

/** How long users must wait before they can confirm a looser limit. */
export const waitingTime = 30 * day;

const histories = new Map<string, LimitChange[]>();

/** Returns the user's changes, the newest first. */
export function limitHistoryOf({ id }: User) {
  const history = histories.get(id) ?? [];
  histories.set(id, history);
  return history;
}

/** Returns a sample history for a user with limits: limits that were set, changes that wait, a rejected removal and a time-out. */
function createHistory(limits: Limit[]): LimitChange[] {
  const now = clock.now();
  const confirmed = limits.map(
    ({ type, duration, amount }): LimitChange => ({
      createdAt: now - 120 * day,
      goesLiveAt: 0,
      status: "CONFIRMED",
      type,
      duration,
      amount,
    }),
  );
  const waiting = limits.flatMap(({ type, duration, newAmount, goesLiveAt }): LimitChange[] =>
    newAmount === null
      ? []
      : [{ createdAt: goesLiveAt - waitingTime, goesLiveAt, status: "PENDING", type, duration, amount: newAmount }],
  );
  const rejected = confirmed.slice(0, 1).map(
    (firstLimit): LimitChange => ({
      ...firstLimit,
      createdAt: now - 90 * day,
      goesLiveAt: now - 90 * day + waitingTime,
      status: "REJECTED",
      amount: 0,
    }),
  );
  const timeOut: LimitChange = {
    createdAt: now - 50 * day,
    goesLiveAt: 0,
    status: "CONFIRMED",
    type: "TIME_OUT",
    duration: null,
    amount: 72,
  };
  return [...waiting, timeOut, ...rejected, ...confirmed].sort((one, other) => other.createdAt - one.createdAt);
}

runNowAndOnReset(() => {
  histories.clear();
  for (const { id, limits } of users) if (limits.length) histories.set(id, createHistory(limits));
});
