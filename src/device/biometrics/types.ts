/** "Biometrics" is any sensor of an Android phone. */
export type BiometryType = "TouchID" | "FaceID" | "Biometrics";

/** Authenticates the user by face, fingerprint or the phone's passcode. Not available in browsers. */
export type Biometrics = {
  /** A phone with only a passcode counts as available, too. */
  getSupport(): Promise<{ available: boolean; biometryType?: BiometryType }>;
  /** Returns whether the app may use the sensor. iOS asks the user at the first prompt. */
  isPermitted(): Promise<boolean>;
  /** Returns whether the user was authenticated. */
  prompt(message: string): Promise<boolean>;
};
