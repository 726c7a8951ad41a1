/** Whether advertisements may follow the user. A failure is the caller's to catch. */
export type AdvertisingId = {
  /** Android. True when the user allows it, in spite of the name that the native module gave it. */
  isLimitAdTrackingEnabled(): Promise<boolean>;
  /** iOS. Reads the tracking permission without asking for it. */
  isTrackingGranted(): Promise<boolean>;
};
