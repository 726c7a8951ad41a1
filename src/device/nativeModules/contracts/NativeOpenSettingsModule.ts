import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Android. */
export interface Spec extends TurboModule {
  /** Where users say whether advertisements may follow them. */
  openPrivacySettings(): void;
}

export default TurboModuleRegistry.get<Spec>("OpenSettingsModule");
