import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  /** Null for nobody. */
  setUserId(userId: string | null): void;
  /** Texts by their names. Null takes one back. */
  setUserProperties(properties: CodegenTypes.UnsafeObject): void;
  /** What the user has allowed, by the names that the analytics service gives to uses of the data. */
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
