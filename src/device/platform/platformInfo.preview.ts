import type { PlatformInfo } from "./types";

const name = process.env.EXPO_PUBLIC_PLATFORM === "ios" ? "ios" : "android";

// The preview runs the phones' code in a browser, which has no native animations.
export const platformInfo: PlatformInfo = {
  name,
  systemVersion: name === "ios" ? "26.1" : 36,
  hasNativeAnimations: false,
};
