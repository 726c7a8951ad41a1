import { analytics } from "../../device/analytics/analytics";
import type { EventParameters } from "../../device/analytics/types";
import { withoutSecrets } from "../logging/withoutSecrets";
import { Product } from "../product";
import { activeWallet } from "./context";
import type { PlainEvent, ProductEvent } from "./events";

/** The service rejects longer names. */
const MAX_NAME_LENGTH = 40;

function validateEventName(product: Product, event: string) {
  const name = `${product}_${event}`;
  return { name, isValid: name.length <= MAX_NAME_LENGTH };
}

const cleanParameters = (parameters: EventParameters = {}): EventParameters =>
  withoutSecrets(Object.fromEntries(Object.entries(parameters).filter(([, value]) => value !== undefined)));

/** Reports to the analytics service. Calls return at once and never fail. */
const KivoAnalytics = {
  setUserId: (userId: string | null) => analytics.setUserId(userId),

  setUserProperties: (properties: Record<string, string | null>) => analytics.setUserProperties(properties),

  trackEvent: (event: PlainEvent, parameters?: EventParameters) =>
    analytics.logEvent(event, cleanParameters(parameters)),

  /** Advertising needs the user's consent. The app's own measurements don't. */
  setAnalyticsConsent: (isGranted: boolean) =>
    analytics.setConsent({
      analytics_storage: true,
      ad_storage: isGranted,
      ad_user_data: isGranted,
      ad_personalization: isGranted,
    }),

  /** Prefixes the event with the active wallet's product. Sends nothing if there is none. */
  trackProductEvent(event: ProductEvent, parameters?: EventParameters) {
    const product = activeWallet.getProduct();
    if (product === Product.None) return;
    const { name, isValid } = validateEventName(product, event);
    if (isValid) analytics.logEvent(name, cleanParameters(parameters));
  },

  trackScreenView: (screenName: string, parameters?: EventParameters) =>
    analytics.logScreenView(cleanParameters({ screen_name: screenName, screen_class: screenName, ...parameters })),

  trackEntryPlaced: (amount: number, entryId: string) =>
    analytics.logPurchase({ value: amount, currency: "USD", transaction_id: entryId }),
};

export default KivoAnalytics;
