import { type TurboModule, TurboModuleRegistry } from "react-native";

/** The build's version, and the name of its environment. */
export interface Spec extends TurboModule {
  getConstants(): { env: string; appVersion: string };
}

export default TurboModuleRegistry.get<Spec>("InfoModule");
