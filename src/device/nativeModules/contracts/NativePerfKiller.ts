import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Crashes the app on purpose, so that staff can check whether crashes are reported. */
export interface Spec extends TurboModule {
  crashNativeMainThread(message: string): void;
}

export default TurboModuleRegistry.get<Spec>("PerfKiller");
