import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  /** Null when nobody is signed in. */
  setUserId(userId: string | null): void;
  /** Strings by name. Null removes a property. */
  setUserProperties(properties: CodegenTypes.UnsafeObject): void;
  setConsent(consent: {
    analytics_storage: boolean;
    ad_storage: boolean;
    ad_user_data: boolean;
    ad_personalization: boolean;
  }): void;
  logEvent(name: string, parameters: CodegenTypes.UnsafeObject | null): void;
  logScreenView(parameters: CodegenTypes.UnsafeObject): void;
  logPurchase(purchase: { value: number; currency: string; transaction_id: string }): void;
}

export default TurboModuleRegistry.get<Spec>("AnalyticsModule");
