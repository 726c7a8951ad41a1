import { type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  getConstants(): { env: string; appVersion: string };
}

export default TurboModuleRegistry.get<Spec>("InfoModule");
