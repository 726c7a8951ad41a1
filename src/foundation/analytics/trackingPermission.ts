import { useEffect, useState } from "react";
import { advertisingId } from "../../device/advertisingId/advertisingId";
import { appState } from "../../device/appState/appState";
import { isAndroid, isIos } from "../../device/platform/platform";
import { logger } from "../logging/logger";
import KivoAnalytics from "./KivoAnalytics";

/** Whether the user allows it, as the phone's module answers. */
export const getAndroidIsAdTrackingEnabled = () => advertisingId.isLimitAdTrackingEnabled();

export const getGaid = () => advertisingId.getAdvertisingId();

export async function getIdfa() {
  const id = await advertisingId.getIDFA();
  if (!id) throw new Error("IOS IDFA not found. Ensure tracking is allowed for the app.");
  return id;
}

/** Only iOS asks its users. Reads their answer and doesn't ask. */
export const getAppTrackingPermissionStatus = async () => !isIos || advertisingId.isTrackingGranted();

/** Has the user asked as soon as the system can: not under another question of its own. */
export function requestTrackingPermission() {
  const request = async () => {
    try {
      if (await advertisingId.requestTracking()) stopListening();
    } catch (error) {
      logger.warn("[Tracking] The permission can't be asked for", error);
    }
  };
  const stopListening = appState.onChange((state) => {
    if (state === "active") void request();
  });
  void request();
}

async function isTrackingAllowed() {
  if (isAndroid) return getAndroidIsAdTrackingEnabled();
  return isIos && advertisingId.isTrackingGranted();
}

/**
 * Whether advertisements may follow the user, read now and at each return to the app, since it is changed in the
 * phone's settings. The analytics service is told each time. What can't be read stays as it was.
 */
export function useTrackingEnabled() {
  const [tracking, setTracking] = useState({ isEnabled: false, isLoading: true });

  useEffect(() => {
    let lastRead = 0;
    const read = async () => {
      const thisRead = ++lastRead;
      try {
        const isEnabled = await isTrackingAllowed();
        if (thisRead !== lastRead) return;
        setTracking({ isEnabled, isLoading: false });
        KivoAnalytics.setAnalyticsConsent(isEnabled);
      } catch {
        // The module or the permission service has no answer.
      }
    };
    void read();
    const stopListening = appState.onChange((state) => {
      if (state === "active") void read();
    });
    return () => {
      lastRead++;
      stopListening();
    };
  }, []);

  return tracking;
}
