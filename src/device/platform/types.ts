export type PlatformInfo = {
  name: "android" | "ios" | "web";
  /** The version of the phone's operating system. Empty in browsers. */
  systemVersion: string | number;
  /** Whether animations can run off the JavaScript thread. */
  hasNativeAnimations: boolean;
};
