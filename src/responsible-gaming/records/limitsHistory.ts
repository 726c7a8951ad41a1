import { useQuery } from "@tanstack/react-query";
import { ExclusionsSchema, LimitsHistorySchema } from "../../foundation/answers/limits";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { ageAt } from "../../foundation/rest/answeredAt";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";
import { t } from "../../foundation/texts/texts";

export type LimitHistoryItem = Shaped<typeof LimitsHistorySchema>["data"][number];

const address = path`/auth/person-limits/history`;

/** What the user has done about limits and breaks. */
const getPersonLimitsHistory = async () => (await morvane.get(address, LimitsHistorySchema)).data;

/** The user's breaks and exclusions among all changes, and how long ago each began by the service's clock. */
export async function getExclusions() {
  const answer = await morvane.get(address, ExclusionsSchema);
  return answer.data.map((item) => ({ ...item, age: ageAt(answer, item.created_at) }));
}

/** The history as it stands each time that somebody looks. */
export const usePersonLimitsHistory = () =>
  useQuery({ queryKey: ["personLimitsHistory"], queryFn: getPersonLimitsHistory, staleTime: 0 });

const names = {
  "DEPOSIT DAY": "rg:daily_deposit_limit",
  "DEPOSIT WEEK": "rg:weekly_deposit_limit",
  "DEPOSIT MONTH": "rg:monthly_deposit_limit",
  "WAGER DAY": "rg:daily_play_limit",
  "WAGER WEEK": "rg:weekly_play_limit",
  "WAGER MONTH": "rg:monthly_play_limit",
  SINGLE_WAGER: "rg:max_single_play_limit",
  TIME_OUT: "rg:timeout",
  SELF_EXCLUDE: "self_exclusion:self_exclude",
} as const;

const isNamed = (code: string): code is keyof typeof names => Object.hasOwn(names, code);

export function getLimitHistoryTranslation({ limit_type, duration }: LimitHistoryItem) {
  const code = [limit_type, `${limit_type} ${duration}`].find(isNamed);
  return code ? t(names[code]) : "";
}

export function getLimitHistoryDisplayAmount({ limit_type, amount }: LimitHistoryItem) {
  if (amount === 0) return t("common:removed");
  return limit_type === "TIME_OUT" || limit_type === "SELF_EXCLUDE" ? String(amount) : toLocaleCurrency(amount);
}
