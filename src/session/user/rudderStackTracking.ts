import {
  EVENT_TYPES,
  notifyRudderStackUserLogin,
  RUDDERSTACK_EVENTS,
  trackRudderStackEvent,
} from "../../foundation/analytics/customerData";
import { read } from "../../foundation/storage/storage";
import type { Profile } from "../../foundation/user";

/** Tells the customer-data platform who signed in, and which campaign a new user came from. */
export async function rudderStackTracking({ sub, email = "" }: Profile, registering: boolean) {
  if (sub) await notifyRudderStackUserLogin({ userId: sub, email });
  if (!registering) return;
  const [campaign, promoCode = null] = await Promise.all([
    read<Record<string, string>>("utm_parameters"),
    read<string>("promo_code"),
  ]);
  trackRudderStackEvent(RUDDERSTACK_EVENTS.trigger("Registration Success"), {
    ...campaign,
    eventType: EVENT_TYPES.REGISTRATION,
    promoCode,
  });
}
