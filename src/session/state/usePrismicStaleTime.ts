import { useMemo } from "react";
import { logger } from "../../foundation/logging/logger";
import { appSetting } from "./flagsAndSettings";
import { useJurisdictionStore } from "./jurisdictionStore";

const DEFAULT_MINUTES = 15;

/** Returns how long texts of the content service stay fresh, in milliseconds. */
export function usePrismicStaleTime() {
  const text = useJurisdictionStore(appSetting("UserSettings", "prismic_cache_minutes")) ?? `${DEFAULT_MINUTES}`;
  return useMemo(() => {
    const minutes = Number.parseInt(text, 10);
    if (!Number.isNaN(minutes)) return minutes * 60_000;
    logger.warn("[Prismic]", "prismic_cache_minutes is not a number", text);
    return DEFAULT_MINUTES * 60_000;
  }, [text]);
}
