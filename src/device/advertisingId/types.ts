/** The phone's advertising id, and whether the app may track the user. All of these may fail. */
export type AdvertisingId = {
  /** Android only. */
  isAdTrackingEnabled(): Promise<boolean>;
  /** Android only. */
  getAdvertisingId(): Promise<string>;
  /** iOS only. Returns null without the user's permission. */
  getIDFA(): Promise<string | null>;
  /** iOS only. Doesn't ask the user. */
  isTrackingGranted(): Promise<boolean>;
  /** iOS only. The system asks the user once, and only while the app is active. Returns whether the user has answered. */
  requestTracking(): Promise<boolean>;
};
