import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Lets staff see whether crashes are reported. */
export interface Spec extends TurboModule {
  crashNativeMainThread(message: string): void;
}

export default TurboModuleRegistry.get<Spec>("PerfKiller");
