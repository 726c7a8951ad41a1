import type { LimitDuration } from "../session/account/userLimits";

/** The words for each period, from the shortest to the longest. */
export const LIMIT_DURATION: Record<LimitDuration, string> = { DAY: "Daily", WEEK: "Weekly", MONTH: "Monthly" };

export const limitDurations: LimitDuration[] = ["DAY", "WEEK", "MONTH"];

/** The two ways to keep oneself away. */
export const SelfExcludeType = { SELF_EXCLUDE: "SELF_EXCLUDE", TIME_OUT: "TIME_OUT" } as const;
export type SelfExcludeType = keyof typeof SelfExcludeType;
