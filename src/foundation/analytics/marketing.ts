import { marketing } from "../../device/marketing/marketing";
import type { PushPayload } from "../../device/marketing/types";
import { isWeb } from "../../device/platform/platform";
import { CONSTANTS } from "../config/constants";
import { logger } from "../logging/logger";
import { inTime } from "./parts/answers";

/** Phones start the marketing service in their native part; here they only listen. A browser starts it here. */
export function initBraze() {
  if (isWeb) {
    void marketing.start({ apiKey: CONSTANTS.BRAZE_WEB_API_KEY, baseUrl: CONSTANTS.BRAZE_WEB_BASE_URL });
    return;
  }
  marketing.onInAppMessage((message) => logger.debug("[Braze]", "inAppMessageReceived", message));
  marketing.onPushNotification((notification) => logger.debug("[Braze]", "pushNotificationEvent", notification));
}

/** Asks the user whether notifications may come. */
export const requestNotificationPermission = () =>
  void marketing.requestPushPermission({ alert: true, sound: true, badge: true, provisional: true });

export function setBrazeUser(userId: string) {
  marketing.changeUser(userId);
  if (!isWeb) return;
  requestNotificationPermission();
  marketing.openSession();
}

/** Gives what came with the notification that opened the app, or null. A browser never answers. */
export async function handleBrazeInitialUrl(callback: (payload: PushPayload | null) => void) {
  if (isWeb) return;
  const { value = null } = await inTime(marketing.getInitialPushPayload()).catch(() => ({ value: null }));
  callback(value);
}

/** Ends the notifications of a browser. */
export function unregisterNotification() {
  if (isWeb) marketing.unregisterPush();
}
