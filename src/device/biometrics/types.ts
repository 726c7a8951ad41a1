/** "Biometrics" is whatever an Android phone has. */
export type BiometryType = "TouchID" | "FaceID" | "Biometrics";

/** Lets the user prove presence by face, finger or the phone's own code. Browsers have no such sensor. */
export type Biometrics = {
  getSensor(): Promise<{ available: boolean; biometryType?: BiometryType }>;
  /** Whether the app may use the sensor. The first prompt asks the user where the system wants that. */
  isPermitted(): Promise<boolean>;
  /** Answers whether the user passed. */
  prompt(message: string): Promise<boolean>;
};
