/** What a build runs on. */
export type Running = {
  name: "android" | "ios" | "web";
  /** The phone's system, as it numbers itself. Browsers have none. */
  systemVersion: string | number;
  /** Whether animations can run beside the script thread. */
  hasNativeAnimations: boolean;
};
