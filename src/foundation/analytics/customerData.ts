import { useEffect } from "react";
import { attribution } from "../../device/attribution/attribution";
import { customerData } from "../../device/customerData/customerData";
import { isWeb } from "../../device/platform/platform";
import { logger } from "../logging/logger";
import { withoutSecrets } from "../logging/withoutSecrets";
import { useSource } from "../ports";
import { currentJurisdiction } from "../user";
import { isUnexpectedError, withTimeout } from "./parts/results";
import { getAppTrackingPermissionStatus } from "./trackingPermission";

export const LOG_TAG = "[RudderStack]";

/** "FTD" is the first-time deposit, "RG" responsible gaming. */
export const EVENT_TYPES = Object.freeze({
  FTD: "FTD",
  ENTRY: "ENTRY",
  KYC: "KYC",
  RG: "RG",
  REGISTRATION: "REGISTRATION",
} as const);

export const RUDDERSTACK_EVENTS = Object.freeze({
  submit: (text: string) => `Submitted ${text}`,
  click: (text: string) => `Clicked ${text}`,
  trigger: (text: string) => `Triggered ${text}`,
  custom: (text: string) => text,
});

type Properties = Record<string, unknown>;

/** Starts the service with the key and URL in the jurisdiction's settings, and again when those change. */
export function useRudderStack(enabled: boolean) {
  const settings = useSource(
    currentJurisdiction,
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.keyValuePairs,
  );
  const keys = settings?.ApiKeys;
  const urls = settings?.Urls;

  useEffect(() => {
    if (!enabled || !keys || !urls) return;
    const start = async () => {
      const { error } = await customerData.start({
        writeKey: keys.RUDDERSTACK_WRITE_KEY ?? "",
        dataPlaneUrl: urls.RUDDERSTACK_PLANE_URL ?? "",
        trackAppLifecycleEvents: false,
        recordScreenViews: false,
        logs: false,
      });
      if (!error) logger.debug(LOG_TAG, "SDK is initialized");
      // Builds without the service have already warned that it is missing.
      else if (isUnexpectedError(error)) logger.error(LOG_TAG, error);
    };
    void start();
  }, [enabled, keys, urls]);
}

/** Identifies the signed-in user. Never fails. */
export async function notifyRudderStackUserLogin({ userId, email }: { userId: string; email: string }) {
  try {
    const adTrackingEnabled = await withTimeout(getAppTrackingPermissionStatus());
    customerData.identify(userId, { adTrackingEnabled, email }, /* options */ {});
  } catch (error) {
    logger.error(LOG_TAG, "Error getting the tracking permission status", error);
  }
}

/** Stays the same for as long as the app is installed. */
let installId: string | null | undefined;

async function readInstallId() {
  try {
    installId = (await withTimeout(attribution.getInstallId())).value;
  } catch {
    // Without a response, the next event asks again.
  }
}

/** Sends a milestone, with the attribution service's install id if there is one. Returns at once. */
export function trackRudderStackEvent(event: string, properties: Properties = {}) {
  const name = withoutSecrets(event);
  const safeProperties = withoutSecrets({ ...properties });
  const send = () => {
    const context = { externalId: [{ id: installId, type: "appsflyerExternalId" }] };
    customerData.track(name, installId ? { ...safeProperties, context } : safeProperties);
  };
  // Sent at once if possible: the caller may sign the user out next, and the event would lose its user. Browsers have no id.
  if (installId || isWeb) send();
  else void readInstallId().then(send);
}

function createTrackRGEvent(action: "click" | "submit") {
  return (label: string, properties: Properties = {}) =>
    trackRudderStackEvent(RUDDERSTACK_EVENTS[action](label), { ...properties, eventType: EVENT_TYPES.RG });
}

/** The events of responsible gaming, by screen. */
const TrackRGEvent = {
  accountScreen: createTrackRGEvent("click"),
  depositLimitsScreen: createTrackRGEvent("click"),
  depositLimitAddScreen: createTrackRGEvent("submit"),
  depositLimitEditConfirmation: createTrackRGEvent("submit"),
  gamingLimitScreen: createTrackRGEvent("click"),
  maxSingleEntryLimitAddScreen: createTrackRGEvent("submit"),
  maxSingleEntryLimitsScreen: createTrackRGEvent("click"),
  playLimitsScreen: createTrackRGEvent("click"),
  playLimitAddScreen: createTrackRGEvent("submit"),
  realityCheckScreen: createTrackRGEvent("click"),
  selfExcludeConfirmation: createTrackRGEvent("submit"),
  timeoutScreen: createTrackRGEvent("click"),
  timeoutAddScreen: createTrackRGEvent("click"),
};

export const trackRG = TrackRGEvent;
