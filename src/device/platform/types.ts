/** What a build runs on. */
export type Running = {
  name: "android" | "ios" | "web";
  /** Whether animations can run beside the script thread. */
  hasNativeAnimations: boolean;
};
