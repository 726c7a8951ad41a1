import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Android. */
export interface Spec extends TurboModule {
  /** True when the user allows advertisements to follow them, in spite of its name. */
  isLimitAdTrackingEnabled(): Promise<boolean>;
  getAdvertisingId(): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>("AndroidAdvertisingModule");
