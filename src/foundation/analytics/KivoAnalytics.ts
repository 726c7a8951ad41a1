import { analytics } from "../../device/analytics/analytics";
import type { EventParameters } from "../../device/analytics/types";
import { withoutSecrets } from "../logging/withoutSecrets";
import { Product } from "../product";
import { activeWallet } from "./context";
import type { PlainEvent, ProductEvent } from "./events";

/** The service refuses longer names. */
const LONGEST_NAME = 40;

function validateEventName(product: Product, event: string) {
  const name = `${product}_${event}`;
  return { name, isValid: name.length <= LONGEST_NAME };
}

/** What is sent of an event's parameters: nothing secret, and nothing for a value that is absent. */
const sendable = (parameters: EventParameters = {}): EventParameters =>
  withoutSecrets(Object.fromEntries(Object.entries(parameters).filter(([, value]) => value !== undefined)));

/** Tells the analytics service what the user does. No call waits for it, and none of its failures comes back. */
const KivoAnalytics = {
  setUserId: (userId: string | null) => analytics.setUserId(userId),

  setUserProperties: (properties: Record<string, string | null>) => analytics.setUserProperties(properties),

  trackEvent: (event: PlainEvent, parameters?: EventParameters) => analytics.logEvent(event, sendable(parameters)),

  /** Advertisers may see the user only with consent. What the app itself measures needs none. */
  setAnalyticsConsent: (isGranted: boolean) =>
    analytics.setConsent({
      analytics_storage: true,
      ad_storage: isGranted,
      ad_user_data: isGranted,
      ad_personalization: isGranted,
    }),

  /** Sends the event for the product whose wallet is active, and nothing while none is. */
  trackProductEvent(event: ProductEvent, parameters?: EventParameters) {
    const product = activeWallet.getProduct();
    if (product === Product.None) return;
    const { name, isValid } = validateEventName(product, event);
    if (isValid) analytics.logEvent(name, sendable(parameters));
  },

  trackScreenView: (screenName: string, parameters?: EventParameters) =>
    analytics.logScreenView(sendable({ screen_name: screenName, screen_class: screenName, ...parameters })),

  /** Reports a created entry as a purchase. The amount is in dollars. */
  trackEntryPlaced: (amount: number, entryId: string) =>
    analytics.logPurchase({ value: amount, currency: "USD", transaction_id: entryId }),
};

export default KivoAnalytics;
