import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Sends "onDeepLink" with each link of a campaign that it has resolved: `{ deepLinkStatus, data }`. */
export interface Spec extends TurboModule {
  start(settings: {
    devKey: string;
    isDebug: boolean;
    /** The app's number in the iOS store. */
    appId: string;
    onInstallConversionDataListener: boolean;
    onDeepLinkListener: boolean;
    /** How many seconds the first report waits for the user's answer to the iOS tracking prompt. */
    timeToWaitForATTUserAuthorization: number;
  }): Promise<void>;
  setCustomerUserId(userId: string): void;
  /** The service's id of this install. */
  getInstallId(): Promise<string | null>;
  /** React Native calls both when it begins and ends to listen. */
  addListener(eventName: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>("AttributionModule");
