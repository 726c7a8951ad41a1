import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/**
 * Proves to the compliance service where the phone is.
 *
 * It sends "onGeolocationAvailable" once for each request that it takes, with the encoded proof in `data`, or without `data`
 * when it failed; and "onMyIpSuccessEvent" when the phone's address has changed, until `ackMyIpSuccess` says that it was heard.
 */
export interface Spec extends TurboModule {
  /** Fails when the service refuses the licence. */
  requestGeolocation(options: CodegenTypes.UnsafeObject): Promise<boolean>;
  startMyIpService(options: { license: string; userId: string }): Promise<void>;
  ackMyIpSuccess(): Promise<void>;
  /** React Native calls both when it begins and ends to listen. */
  addListener(eventName: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>("RNGeoComplySdkWrapperModule");
