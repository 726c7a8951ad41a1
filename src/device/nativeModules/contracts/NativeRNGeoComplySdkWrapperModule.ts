import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/**
 * Gets proofs of the phone's location from the compliance service.
 *
 * It emits "onGeolocationAvailable" once for each accepted request, with the encoded proof in `data`, or without `data` after a
 * failure. When the phone's IP address has changed, it emits "onMyIpSuccessEvent" until `ackMyIpSuccess` is called.
 */
export interface Spec extends TurboModule {
  /** Fails when the service rejects the licence. */
  requestGeolocation(options: CodegenTypes.UnsafeObject): Promise<boolean>;
  startMyIpService(options: { license: string; userId: string }): Promise<void>;
  stopMyIpService(): Promise<void>;
  ackMyIpSuccess(): Promise<void>;
  /** React Native calls these two when it starts and stops listening. */
  addListener(eventName: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>("RNGeoComplySdkWrapperModule");
