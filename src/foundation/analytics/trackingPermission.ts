import { useEffect, useState } from "react";
import { advertisingId } from "../../device/advertisingId/advertisingId";
import { appState } from "../../device/appState/appState";
import { isAndroid, isIos } from "../../device/platform/platform";
import { logger } from "../logging/logger";
import KivoAnalytics from "./KivoAnalytics";

export const getAndroidIsAdTrackingEnabled = () => advertisingId.isAdTrackingEnabled();

export const getGaid = () => advertisingId.getAdvertisingId();

export async function getIdfa() {
  const id = await advertisingId.getIDFA();
  if (!id) throw new Error("IOS IDFA not found. Ensure tracking is allowed for the app.");
  return id;
}

/** Reads iOS's tracking permission without asking the user. Returns true on Android and in browsers, which need no permission. */
export const getAppTrackingPermissionStatus = async () => !isIos || advertisingId.isTrackingGranted();

/** Asks the user for the tracking permission. iOS doesn't ask while another dialog is open, so this tries again on return to the app. */
export function requestTrackingPermission() {
  const request = async () => {
    try {
      const hasAnswered = await advertisingId.requestTracking();
      if (hasAnswered) stopListening();
    } catch (error) {
      logger.warn("[Tracking] The permission can't be asked for", error);
    }
  };
  const stopListening = appState.onChange((state) => {
    if (state === "active") void request();
  });
  void request();
}

/** Reads the permission on iOS, and the user's setting on Android. Returns false in browsers, which have no advertising id. */
async function mayUseAdvertisingId() {
  if (isAndroid) return getAndroidIsAdTrackingEnabled();
  return isIos && advertisingId.isTrackingGranted();
}

/**
 * Returns whether the user permits tracking. Reads it again at each return to the app, because the user can change it in the
 * phone's settings, and reports it to the analytics service. A failed read changes nothing.
 */
export function useTrackingEnabled() {
  const [tracking, setTracking] = useState({ isEnabled: false, isLoading: true });

  useEffect(() => {
    let lastRead = 0;
    const read = async () => {
      const thisRead = ++lastRead;
      try {
        const isEnabled = await mayUseAdvertisingId();
        if (thisRead !== lastRead) return;
        setTracking({ isEnabled, isLoading: false });
        KivoAnalytics.setAnalyticsConsent(isEnabled);
      } catch {
        // The native module is missing or has failed.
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
