import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/** Settings that operators can change without a release. */
export interface Spec extends TurboModule {
  /** Null stands for the service's own maximum age. */
  fetch(maxAgeSeconds: number | null): Promise<void>;
  /** Applies the fetched values. Returns whether there were any to apply. */
  activate(): Promise<boolean>;
  /** Returns the applied values: strings by key. */
  getValues(): CodegenTypes.UnsafeObject;
}

export default TurboModuleRegistry.get<Spec>("RemoteConfigModule");
