import { EVENT_TYPES, LOG_TAG, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../foundation/analytics/customerData";
import { logger } from "../foundation/logging/logger";
import { getUserInfo } from "../session/account/userInfo";

type UserInfo = Awaited<ReturnType<typeof getUserInfo>>;

function trackKYCSuccessEvent({ data: { national_id: _, ...userInfo } }: UserInfo) {
  trackRudderStackEvent(RUDDERSTACK_EVENTS.trigger("KYC Success"), { eventType: EVENT_TYPES.KYC, ...userInfo });
}

/** Reports that the user is verified, with their details except the social security number. Never throws. */
export async function trackKYCSuccessEventAsync() {
  try {
    trackKYCSuccessEvent(await getUserInfo());
  } catch {
    logger.error(LOG_TAG, "Error loading user info and unable to track KYC success event");
  }
}
