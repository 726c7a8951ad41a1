import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/** Values that the operators change without a release. */
export interface Spec extends TurboModule {
  /** Null leaves the age to the service's own limit. */
  fetch(maxAgeSeconds: number | null): Promise<void>;
  /** Puts the values fetched last into force. Answers whether that changed anything. */
  activate(): Promise<boolean>;
  /** Texts by their keys, at once. */
  getValues(): CodegenTypes.UnsafeObject;
}

export default TurboModuleRegistry.get<Spec>("RemoteConfigModule");
