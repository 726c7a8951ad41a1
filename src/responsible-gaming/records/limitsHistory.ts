import { useQuery } from "@tanstack/react-query";
import { toLocaleCurrency } from "../../foundation/money/money";
import { LimitsHistorySchema, limitTypes } from "../../foundation/responses/limits";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { ageAt } from "../../foundation/rest/responseDate";
import type { Infer } from "../../foundation/rest/schema";
import { t } from "../../foundation/texts/texts";
import { LIMIT_DURATION, limitDefinitions, limitDurations } from "../limitDefinitions";

export type LimitHistoryItem = Infer<typeof LimitsHistorySchema>["data"][number];

const historyPath = path`/auth/person-limits/history`;

const getPersonLimitsHistory = async () => (await morvane.get(historyPath, LimitsHistorySchema)).data;

/**
 * Returns the changes of limits, time-outs and exclusions, with their ages by the service's clock, in ms. It shows whether an exclusion took
 * effect. Invalid changes are left out and a slow response is given up, because nothing may keep the user from sending the exclusion again.
 */
export async function getLimitChanges() {
  const response = await morvane.get(historyPath, LimitsHistorySchema, { timeLimit: 5000, cache: "no-store" });
  return response.data.map((item) => ({ ...item, age: ageAt(response, item.created_at) }));
}

export const usePersonLimitsHistory = () =>
  useQuery({ queryKey: ["personLimitsHistory"], queryFn: getPersonLimitsHistory, staleTime: 0 });

/** Returns the name of the changed limit or break. Empty for types that no screen offers. */
export function getLimitHistoryTranslation({ limit_type, duration }: LimitHistoryItem) {
  if (limit_type === "TIME_OUT") return t("rg:timeout");
  if (limit_type === "SELF_EXCLUDE") return t("self_exclusion:self_exclude");
  const type = limitTypes.find((known) => known === limit_type);
  const setting = type && limitDefinitions[type].setting;
  if (!setting) return "";
  if (!setting.hasPeriods) return setting.title(/* period */ "");
  const period = limitDurations.find((each) => each === duration);
  return period ? setting.title(LIMIT_DURATION[period]) : "";
}

/** Time-outs and exclusions are in hours, but show no unit. Empty if the service didn't send the amount. */
export function getLimitHistoryDisplayAmount({ limit_type, amount }: LimitHistoryItem) {
  if (amount === undefined) return "";
  if (amount === 0) return t("common:removed");
  return limit_type === "TIME_OUT" || limit_type === "SELF_EXCLUDE" ? String(amount) : toLocaleCurrency(amount);
}
