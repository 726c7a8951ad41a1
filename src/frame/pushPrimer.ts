import { useEffect, useState } from "react";
import { marketing } from "../device/marketing/marketing";
import { isWeb } from "../device/platform/platform";
import { logger } from "../foundation/logging/logger";
import { read, save } from "../foundation/storage/storage";

export const PUSH_PRIMER_SKIP_COUNT = "PushPrimer_SkipCount";
/** Storage key of the date until which the primer stays hidden. */
export const PUSH_PRIMER_IGNORE_PERIOD = "PushPrimer_IgnorePeriod";

const DAY = 86_400_000;

export const areNotificationsGranted = async () => (await marketing.getPushPermission()).value === true;

const readSkipCount = async () => Number(await read(PUSH_PRIMER_SKIP_COUNT)) || 0;

async function hasIgnorePeriodPassed() {
  const storedEnd = await read<string>(PUSH_PRIMER_IGNORE_PERIOD);
  if (!storedEnd) return false; // without an end, the period never passes
  const end = Date.parse(storedEnd);
  if (Number.isNaN(end)) logger.error("[PushPrimer]: ", "Invalid storedIgnorePeriod:", storedEnd);
  return Date.now() > end;
}

/** Whether the user may be asked now to turn on notifications. */
export async function checkPushPrimerEligibility() {
  if (isWeb || (await areNotificationsGranted())) return false;
  return (await readSkipCount()) === 0 || hasIgnorePeriodPassed();
}

/**
 * Hides the push primer for a day after the first skip, and for a year after each later one. Returns 1 for the first skip
 * and 2 for each later one.
 */
export async function skipPushPrimer() {
  const skipCount = (await readSkipCount()) === 0 ? 1 : 2;
  await save(PUSH_PRIMER_SKIP_COUNT, String(skipCount));
  await save(PUSH_PRIMER_IGNORE_PERIOD, new Date(Date.now() + (skipCount === 1 ? DAY : 365 * DAY)).toISOString());
  return skipCount;
}

/** Whether the route "PushPrimer" should open after the caller's success. Each render checks again. */
export function usePushPrimerEligibility() {
  const [isEligible, setIsEligible] = useState(false);
  useEffect(() => {
    let isCurrent = true;
    void checkPushPrimerEligibility().then((mayAsk) => isCurrent && setIsEligible(mayAsk));
    return () => {
      isCurrent = false;
    };
  });
  return isEligible;
}
