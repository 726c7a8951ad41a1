import type { ServiceResult } from "../vendors/service";

type PushPermissionOptions = { alert: boolean; sound: boolean; badge: boolean; provisional: boolean };

/** The unchecked payload of a push notification. The authors of campaigns choose its fields. */
export type PushPayload = { payload_type?: string; title?: string; url?: unknown; [field: string]: unknown };

/** Push notifications and in-app messages. Calls that a platform doesn't support do nothing. */
export type Marketing = {
  /** Starts the service in browsers. Phones start it in their native part. */
  start(settings: { apiKey: string; baseUrl: string }): Promise<ServiceResult>;
  onInAppMessage(listener: (message: unknown) => void): () => void;
  onPushNotification(listener: (notification: PushPayload) => void): () => void;
  changeUser(userId: string): void;
  /** Reports that the current user has begun to use the app. Call it after `changeUser`. Phones report it in their native part. */
  openSession(): void;
  /** Returns whether notifications are permitted. Doesn't ask the user. */
  getPushPermission(): Promise<ServiceResult<boolean>>;
  /** Asks the user. Returns whether notifications are permitted. */
  requestPushPermission(options: PushPermissionOptions): Promise<ServiceResult<boolean>>;
  /** Returns the payload of the notification that started the app, or null. */
  getInitialPushPayload(): Promise<ServiceResult<PushPayload | null>>;
  unregisterPush(): void;
};
