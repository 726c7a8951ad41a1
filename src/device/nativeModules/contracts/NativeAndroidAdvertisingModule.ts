import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Android only. */
export interface Spec extends TurboModule {
  /** Returns true when the user allows ad tracking, despite its name. */
  isLimitAdTrackingEnabled(): Promise<boolean>;
  getAdvertisingId(): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>("AndroidAdvertisingModule");
