/** Whether advertisements may follow the user, and by which id. A failure is the caller's to catch. */
export type AdvertisingId = {
  /** Android. True when the user allows it, in spite of the name that the native module gave it. */
  isLimitAdTrackingEnabled(): Promise<boolean>;
  /** Android. */
  getAdvertisingId(): Promise<string>;
  /** iOS. Nothing when there is none, as without the user's permission. */
  getIDFA(): Promise<string | null>;
  /** iOS. Reads the tracking permission without asking for it. */
  isTrackingGranted(): Promise<boolean>;
  /**
   * Has iOS ask the user for the tracking permission, which it does once, and only while the app is active. Gives whether
   * there is an answer.
   */
  requestTracking(): Promise<boolean>;
};
