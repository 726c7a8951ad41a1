import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Android only. */
export interface Spec extends TurboModule {
  /** Opens the settings in which users allow or forbid ad tracking. */
  openPrivacySettings(): void;
}

export default TurboModuleRegistry.get<Spec>("OpenSettingsModule");
