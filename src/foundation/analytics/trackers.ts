import { analytics } from "../../device/analytics/analytics";
import { isWeb } from "../../device/platform/platform";
import { getFirebaseWebConfig } from "../config/webClient";
import { setDatadogUser } from "../logging/monitoring";
import { setAppsFlyerUser } from "./attribution";
import { AnalyticsUserProperty } from "./events";
import KivoAnalytics from "./KivoAnalytics";
import { setBrazeUser } from "./marketing";

/** Names the project that a browser reports to, before its first report. Phones hold theirs in their native part. */
export function startAnalytics() {
  if (isWeb) analytics.start(getFirebaseWebConfig());
}

/** Tells every service which user they hear of. */
export function setTrackersUserId(userId?: string) {
  if (!userId) return;
  setBrazeUser(userId);
  setDatadogUser(userId);
  setAppsFlyerUser(userId);
  KivoAnalytics.setUserProperties({ [AnalyticsUserProperty.CUSTOM_USER_ID]: userId });
  KivoAnalytics.setUserId(userId);
}
