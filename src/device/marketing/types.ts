import type { Answer } from "../vendors/service";

/** The web client's key and address of the service; phones hold theirs in their native part. */
export type MarketingSettings = { apiKey: string; baseUrl: string };

export type PushPermissionOptions = { alert: boolean; sound: boolean; badge: boolean; provisional: boolean };

/** What came with a push notification. Nobody has checked it: whoever writes campaigns chooses the fields. */
export type PushPayload = { payload_type?: string; title?: string; url?: unknown; [field: string]: unknown };

/** Push notifications and messages in the app. What a platform lacks does nothing there. */
export type Marketing = {
  /** Starts the service in a browser, once, and lets it show its messages. */
  start(settings: MarketingSettings): Promise<Answer>;
  onInAppMessage(listener: (message: unknown) => void): () => void;
  onPushNotification(listener: (notification: PushPayload) => void): () => void;
  changeUser(userId: string): void;
  openSession(): void;
  /** Whether notifications may come, without asking the user. */
  getPushPermission(): Promise<Answer<boolean>>;
  /** Asks the user. Answers whether notifications may come. */
  requestPushPermission(options: PushPermissionOptions): Promise<Answer<boolean>>;
  /** What the notification that opened the app held; null when none did. */
  getInitialPushPayload(): Promise<Answer<PushPayload | null>>;
  unregisterPush(): void;
};
