import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/** Starts by itself. Sends "onInAppMessage" with each message that it shows, and "onPushNotification" with what came with one. */
export interface Spec extends TurboModule {
  changeUser(userId: string): void;
  getPushPermission(): Promise<boolean>;
  /** Asks the user. Answers whether notifications may come. */
  requestPushPermission(options: {
    alert: boolean;
    sound: boolean;
    badge: boolean;
    provisional: boolean;
  }): Promise<boolean>;
  /** What the notification that opened the app held; null when none did. */
  getInitialPushPayload(): Promise<CodegenTypes.UnsafeObject | null>;
  /** React Native calls both when it begins and ends to listen. */
  addListener(eventName: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>("MarketingModule");
