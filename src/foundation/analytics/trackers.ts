import { analytics } from "../../device/analytics/analytics";
import { customerData } from "../../device/customerData/customerData";
import { monitoring } from "../../device/monitoring/monitoring";
import { isWeb } from "../../device/platform/platform";
import { CONSTANTS } from "../config/constants";
import { getFirebaseWebConfig } from "../config/webClient";
import { setDatadogUser } from "../logging/monitoring";
import { currentUser } from "../user";
import { setAppsFlyerUser } from "./attribution";
import { AnalyticsUserProperty } from "./events";
import KivoAnalytics from "./KivoAnalytics";
import { setBrazeUser } from "./marketing";

export const enableDataDog = (environment: string) =>
  monitoring.start({
    clientToken: CONSTANTS.DATADOG_CLIENT_TOKEN,
    environment,
    applicationId: CONSTANTS.DATADOG_APPLICATION_ID,
    trackInteractions: true,
    trackResources: true,
    trackErrors: true,
    nativeCrashReports: true,
    firstPartyHosts: CONSTANTS.FIRST_PARTY_HOSTS,
    sessionSamplingRate: 33,
  });

/** Must run before the first event is sent. Phones configure the project in their native part. */
export function startAnalytics() {
  if (isWeb) analytics.start(getFirebaseWebConfig());
}

function setTrackersUserId(userId?: string) {
  if (!userId) return;
  setBrazeUser(userId);
  setDatadogUser(userId);
  setAppsFlyerUser(userId);
  KivoAnalytics.setUserProperties({ [AnalyticsUserProperty.CUSTOM_USER_ID]: userId });
  KivoAnalytics.setUserId(userId);
}

/** Leaves out Braze and AppsFlyer, which can't forget a user. They keep the last one until the next one signs in. */
function forgetTrackersUser() {
  monitoring.clearUser();
  customerData.reset();
  KivoAnalytics.setUserProperties({ [AnalyticsUserProperty.CUSTOM_USER_ID]: null });
  KivoAnalytics.setUserId(null);
}

export function syncTrackersUser() {
  let previousId: string | undefined;
  const sync = () => {
    const { sub } = currentUser.getState().profile;
    if (sub === previousId) return;
    if (previousId) forgetTrackersUser();
    previousId = sub;
    setTrackersUserId(sub);
  };
  sync();
  currentUser.subscribe(sync);
}
