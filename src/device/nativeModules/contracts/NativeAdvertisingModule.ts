import { type TurboModule, TurboModuleRegistry } from "react-native";

/** iOS only. */
export interface Spec extends TurboModule {
  /** Null without the user's permission. */
  getIDFA(respond: (id: string | null) => void): void;
}

export default TurboModuleRegistry.get<Spec>("AdvertisingModule");
