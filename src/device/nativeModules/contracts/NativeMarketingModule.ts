import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/**
 * The native part starts the marketing service's SDK. It emits "onInAppMessage" with each in-app message, and "onPushNotification" with each
 * notification's payload.
 */
export interface Spec extends TurboModule {
  changeUser(userId: string): void;
  getPushPermission(): Promise<boolean>;
  /** Asks the user. Returns whether notifications are permitted. */
  requestPushPermission(options: {
    alert: boolean;
    sound: boolean;
    badge: boolean;
    provisional: boolean;
  }): Promise<boolean>;
  /** Returns the payload of the notification that started the app, or null. */
  getInitialPushPayload(): Promise<CodegenTypes.UnsafeObject | null>;
  /** React Native calls these two when it starts and stops listening. */
  addListener(eventName: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>("MarketingModule");
