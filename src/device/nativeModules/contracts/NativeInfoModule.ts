import { type TurboModule, TurboModuleRegistry } from "react-native";

/** The build's own version, and the name of the environment that it was made for. */
export interface Spec extends TurboModule {
  getConstants(): { env: string; appVersion: string };
}

export default TurboModuleRegistry.get<Spec>("InfoModule");
